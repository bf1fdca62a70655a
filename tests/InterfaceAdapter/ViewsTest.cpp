/*
 * Tests the functions that turn plain data of the core into what a view shows: levels of the map,
 * shop products, boosters and car parts. They get everything as arguments, so no game, service or
 * loop is started and each case is written out in full. Most of the expectations concern the
 * edges: progress beyond the last level, amounts that are missing, and the difference between what
 * can be paid and what is allowed.
 */
#include <gtest/gtest.h>

#include "InterfaceAdapter/Map/ViewLevel.h"
#include "InterfaceAdapter/Shop/ViewUpgrade.h"
#include "InterfaceAdapter/Shop/ViewUserBooster.h"

namespace Larkspur::InterfaceAdapter {
namespace {

using Core::CarFeature;
using Core::CarPartUpgradeFailureType;
using Core::ShopProduct;
using Core::UserSoftCurrencies;
using Shared::BoosterType;
using Shared::Rarity;

TEST(Level, IsLockedUnlockedOrTheNextOne) {
    Core::LevelConfig campaign;
    // Two chapters of 5 and 10 levels, so the index of a level runs from 0 to 14 across both.
    for (const int size : {5, 10}) campaign.Chapters.push_back({1, std::vector<Core::LevelData>(size)});
    Core::UserProgress progress{.GameLevel = 7, .GameLevelProgresses = {{.LevelIndex = 6, .BestCompletionTime = 12.5f, .CollectedStars = 2}}};
    const auto states = [&] {
        std::string text;
        // The first letter of each state makes one string for the campaign: U unlocked, C current,
        // L locked.
        for (int level = 0; level < 15; ++level) text += Engine::EnumName(MapLevel(progress, level, campaign).ProgressState)[0];
        return text;
    };
    // With GameLevel 7 the levels 0 to 6 are unlocked, 7 is current and 8 to 14 are locked.
    EXPECT_EQ(states(), "UUUUUUUCLLLLLLL");
    EXPECT_EQ(MapLevel(progress, 6, campaign).MyBestTime, 12.5f);
    EXPECT_EQ(MapLevel(progress, 6, campaign).CurrentCollectedStars, 2);
    // Level 7 has no entry in the saved progress, which reads as no stars.
    EXPECT_EQ(MapLevel(progress, 7, campaign).CurrentCollectedStars, 0);

    progress.GameLevel = 15;  // every level is won
    // GameLevel 15 lies behind the last index, 14, so the last level stays current and the map
    // always has one.
    EXPECT_EQ(states(), "UUUUUUUUUUUUUUC");
    progress.GameLevel = 30;  // so were levels that are no more
    EXPECT_EQ(states(), "UUUUUUUUUUUUUUC");
}

TEST(Product, CountsWhatIsInIt) {
    const ShopProduct product{.Item = Core::ShopItems::StarterPackModal1,
                              .DiscountPercent = 25,
                              .GemPrice = 35,
                              .CurrencyBundle = {{UserSoftCurrencies::Coin, 500}, {UserSoftCurrencies::Coin, 7}},
                              .LootBoxBundle = {{.Amount = 3, .CoinAmount = 100, .RareShardAmount = 1, .Vehicles = {Shared::ExclusiveGarageVehicles::Taxi}},
                                                {.Amount = 1, .CoinAmount = 50, .GemAmount = 2}},
                              .ShardItemsBundle = {{Rarity::Epic, 2}, {Rarity::Epic, 1}, {Rarity::Common, 9}}};
    const auto view = MapProduct(product);
    EXPECT_EQ(view.GemPrice, "35");
    EXPECT_EQ(view.Discount, "+25%");
    // Of two coin entries the first one counts; they are not added up to 507.
    EXPECT_EQ(view.CoinAmount, "500");
    // A currency that is missing gives an empty text, whereas a missing shard below gives "0".
    EXPECT_EQ(view.GemsAmount, "");
    // Shards of the same rarity are added up: 2 + 1.
    EXPECT_EQ(view.EpicShardAmount, "3");
    EXPECT_EQ(view.RareShardAmount, "0");
    // The boxes are added up as they stand, 100 + 50; the Amount of 3 does not multiply the first.
    EXPECT_EQ(view.BoxCoinAmount, "150");
    EXPECT_EQ(view.BoxGemAmount, "2");
    EXPECT_EQ(view.BoxRareShardAmount, "1");
    EXPECT_EQ(view.BoxExclusiveVehicles, std::vector{Shared::ExclusiveGarageVehicles::Taxi});
    // A product without a discount shows no text at all, not "+0%".
    EXPECT_EQ(MapProduct({}).Discount, "");
}

TEST(Product, HasANameForEvents) {
    ShopProduct gems{.Item = Core::ShopItems::NewGemPack2, .CurrencyBundle = {{UserSoftCurrencies::Gem, 5}}};
    EXPECT_EQ(MapProduct(gems).Description(), "5 gems");
    gems.CurrencyBundle.clear();
    // A gem pack with nothing in its bundle has an empty description and does not throw, unlike
    // the items in the loop below.
    EXPECT_EQ(MapProduct(gems).Description(), "");
    EXPECT_EQ(MapProduct({.Item = Core::ShopItems::MountainOfBoxes}).Description(), "Mount of Boxes");
    for (const auto item : {Core::ShopItems::Unknown, Core::ShopItems::Offer3, Core::ShopItems(49)}) {
        EXPECT_THROW(MapProduct({.Item = item}).Description(), std::out_of_range) << Engine::EnumName(item);
    }
}

TEST(Boosters, ComeInOneOrder) {
    // Each entry has the type, the price in coins and the level that unlocks it. The order differs
    // from the one expected below, so the view has to sort for itself.
    const Core::BoosterConfig config{{{BoosterType::TurboBoost, 60, 3}, {BoosterType::JumpGlide, 70, 5}, {BoosterType::MonsterMini, 80, 7}, {BoosterType::StackFreeze, 90, 9}}};
    // At level 5 the boosters of levels 3 and 5 are unlocked, those of 7 and 9 are not; the unlock
    // level itself counts.
    const auto boosters = GetViewUserBoosters({{BoosterType::JumpGlide, 4}}, 5, config);
    std::vector<BoosterType> types, unlocked;
    for (const auto& booster : boosters) {
        types.push_back(booster.BoosterType);
        if (booster.IsUnlocked) unlocked.push_back(booster.BoosterType);
    }
    EXPECT_EQ(types, (std::vector{BoosterType::MonsterMini, BoosterType::StackFreeze, BoosterType::TurboBoost, BoosterType::JumpGlide}));
    EXPECT_EQ(unlocked, (std::vector{BoosterType::TurboBoost, BoosterType::JumpGlide}));
    EXPECT_EQ(boosters[3].Count, 4);
    EXPECT_EQ(boosters[3].CoinPrice, 70);
    // A booster that the player does not have is still listed, with a count of zero.
    EXPECT_EQ(boosters[0].Count, 0);
}

TEST(CarParts, TellMissingCoinsFromPartsThatLagBehind) {
    Core::UpgradeConfig prices;
    // Reaching a level costs a hundred times its number, so level 3 costs 300 and level 4 costs
    // 400.
    for (int level = 1; level <= 5; ++level) prices.CarUpgradeDatas.push_back({level, level * 100});
    // The 300 coins just pay for level 3 but not for level 4, which sets the two parts at level 2
    // apart from the one at level 3.
    const auto view = MapUpgrade({2, 2, 3, 5}, 300,
                                 {{CarFeature::Engine, {true, CarPartUpgradeFailureType::None}},
                                  {CarFeature::Handling, {false, CarPartUpgradeFailureType::LevelDifference}},
                                  {CarFeature::Suspension, {false, CarPartUpgradeFailureType::NotEnoughCoin}},
                                  {CarFeature::Grip, {false, CarPartUpgradeFailureType::Max}}},
                                 {.Item = Core::ShopItems::CoinPack1}, {.Item = Core::ShopItems::NewGemPack1}, {.Feature = CarFeature::Grip, .IsConsumed = true}, prices);
    std::string parts;
    for (const auto& part : view.ViewCarParts) {
        parts += Engine::Format("{0} {1}{2}{3}; ", part.CarFeature, part.Level, part.IsUpgradeReady ? " paid" : "", part.CanUpgrade ? " allowed" : "");
    }
    // "paid" looks only at the coins, "allowed" only at the rules. Handling has the money but is
    // too far ahead of the others, Suspension lacks just the coins and so stays allowed, and Grip
    // is at its maximum and gets neither.
    EXPECT_EQ(parts, "Engine 2 paid allowed; Handling 2 paid; Suspension 3 allowed; Grip 5; ");
    // A free upgrade that was used is no longer available, yet the view still names its part.
    EXPECT_FALSE(view.ViewFreeCarUpgrade.IsAvailable);
    EXPECT_EQ(view.ViewFreeCarUpgrade.UpgradeableCarPart, CarFeature::Grip);
    EXPECT_EQ(view.CoinPackProduct.ShopItem, Core::ShopItems::CoinPack1);
    EXPECT_EQ(view.GemPackProduct.ShopItem, Core::ShopItems::NewGemPack1);
    EXPECT_FALSE(view.FocusedFeature);
}

}  // namespace
}  // namespace Larkspur::InterfaceAdapter
