/*
 * Checks which boosters and prizes the run and delivery view models offer as the level and the
 * player's belongings change. The tests change the selected level or the user directly and then
 * fetch again, since a model already fetched does not follow the change. Levels and skins are
 * taken from the game design, so most expectations move along with it.
 */
#include <gtest/gtest.h>

#include "Application/Run/GameplayService.h"
#include "Application/Run/LevelService.h"
#include "tests/InterfaceAdapter/GameAdapters.h"

namespace Larkspur::InterfaceAdapter {
namespace {

using Shared::BoosterType;

TEST(RunViews, OfferTheBoostersOfTheLevel) {
    GameAdapters game;
    game.Start();
    const auto& boosters = game.design.boosterConfig;
    // The projection compares the designs by UnlockLevel alone, which gives the first and the last
    // level that brings a booster.
    const int first = std::ranges::min(boosters.BoosterDesigns, {}, &Core::BoosterDesign::UnlockLevel).UnlockLevel;
    const int last = std::ranges::max(boosters.BoosterDesigns, {}, &Core::BoosterDesign::UnlockLevel).UnlockLevel;
    auto& level = game.Get<Application::LevelService>().SelectedCampaignLevel;
    const auto shopItems = [&] {
        const auto shop = game.Fetch<GameplayViewModel>().BoosterShopInfo;
        // A hidden shop counts as zero items, so the checks below need not tell it from an empty
        // one.
        return shop.CanShowBoosterShop ? std::ssize(shop.BoosterShopItems) : 0;
    };
    level = first;
    EXPECT_EQ(shopItems(), 0);  // the level that gives one away
    level = first + 1;
    // A booster is for sale only from the level after the one that unlocks it.
    EXPECT_EQ(shopItems(), 1);
    level = last;
    EXPECT_EQ(shopItems(), 2);
    for (const auto& booster : boosters.BoosterDesigns) game.Get<Application::GameplayService>().IncreaseBooster(booster.BoosterType, 3);
    EXPECT_EQ(shopItems(), 0);  // he has them all

    // Back at the first unlock level the HUD has one booster, with the three pieces that were
    // added above.
    level = first;
    const auto hud = game.Fetch<GameplayViewModel>().Boosters.AvailableBoosters;
    ASSERT_EQ(hud.size(), 1u);
    EXPECT_TRUE(hud[0].IsShowTutorial);
    EXPECT_EQ(hud[0].Count, 3);
    // One use is enough to end the tutorial, even though the level is the same.
    ++game.User().Boosters.TotalTurboBoostConsumableUsed;
    EXPECT_FALSE(game.Fetch<GameplayViewModel>().Boosters.AvailableBoosters[0].IsShowTutorial);
}

TEST(RunViews, LetTheSlotMachineGiveOnlyWhatServes) {
    GameAdapters game;
    game.Start();
    const auto prizes = [&] {
        std::set<Core::SlotMachineRewardType> types;
        // One fetch may not show every type, so the types of thirty fetches are gathered in a set,
        // where repeats do not count.
        for (int turn = 0; turn < 30; ++turn) {
            for (const auto& item : game.Fetch<DeliveryViewModel>().SlotMachineRewardsView.Items) types.insert(item.SlotMachineRewardType);
        }
        return types;
    };
    using enum Core::SlotMachineRewardType;
    EXPECT_EQ(prizes(), (std::set{Coin, CommonShard, RareShard}));  // the next level has no boosters yet
    // Once the player owns every rare skin, a rare shard would serve nothing, so that prize has to
    // disappear.
    for (const auto& set : game.design.cosmeticConfig.Skins) {
        if (set.Rarity != Shared::Rarity::Rare) continue;
        for (const auto& skin : set.Elements) game.User().Cosmetics.AddToOwnedCosmetics(skin.Item);
    }
    EXPECT_EQ(prizes(), (std::set{Coin, CommonShard}));
    // At the last level the boosters and the epic shards join in, while the rare shards stay away
    // because the skins are still owned.
    game.Get<Application::LevelService>().SelectedCampaignLevel = game.design.levelConfig.LevelsCount() - 1;
    EXPECT_EQ(prizes(), (std::set{Coin, TurboBoost, JumpGlide, MonsterMini, StackFreeze, CommonShard, EpicShard}));
}

}  // namespace
}  // namespace Larkspur::InterfaceAdapter
