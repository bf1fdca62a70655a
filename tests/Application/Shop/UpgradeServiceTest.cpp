/*
 * Checks how car parts rise: for coins, with gems in place of missing coins, by voucher or as a
 * gift, and when the player gets a hint. Workshop fixes the prices, and Put sets parts and purse
 * before a call. The numbers in CarParts go by position, engine first and grip last, and a part
 * may not run ahead of the others.
 */
#include "Application/Shop/UpgradeService.h"

#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using namespace Core;
using namespace Engine;
using enum CarPartUpgradeFailureType;
using Events = std::vector<std::string>;

/// A player whose next levels all cost 50 coins.
struct Workshop : GameServices {
    Workshop() {
        design.upgradeConfig.CarUpgradeDatas = {{1, 0}, {2, 50}, {3, 50}, {4, 50}};
        Start();
        // The vouchers go into the loaded user, so they are set after Start.
        User().Upgrades.FreeUpgradeVouchers = {{CarFeature::Grip, 1, false}, {CarFeature::Grip, 2, false}};
    }
    void Put(CarParts parts, int coins, int gems = 0) {
        User().Upgrades.CarParts = parts;
        User().Resources.Coins = coins;
        User().Resources.Gems = gems;
    }
    UpgradeService& Upgrades() { return Get<UpgradeService>(); }
};

TEST(UpgradeService, SellsWhatMayRise) {
    Workshop workshop;
    // 49 is one coin short, an engine at 2 may not leave the others behind at 1, and 4 is the top.
    // The reports use names of their own: the engine is Speed in one event and Engine in the
    // other, and handling is Boost.
    const struct {
        CarParts parts;
        CarFeature feature;
        int coins;
        CarPartUpgradeFailureType failure;
        Events events;
    } cases[] = {
        {{1, 1, 1, 1}, CarFeature::Engine, 49, NotEnoughCoin, {}},
        {{2, 1, 1, 1}, CarFeature::Engine, 500, LevelDifference, {}},
        {{4, 4, 4, 4}, CarFeature::Engine, 500, Max, {}},
        {{1, 1, 1, 1}, CarFeature::Engine, 50, None, {"Car_Upgrade/Speed/2", "Sink coin 50 upgrade Engine"}},
        // The first one of his own: the engine came with the first delivery.
        {{2, 1, 1, 1}, CarFeature::Handling, 50, None, {"Car_Upgrade/Boost/2", "Complete Tutorial_v2 EngineUpgrade ", "Sink coin 50 upgrade Boost"}},
    };
    for (const auto& each : cases) {
        workshop.Put(each.parts, each.coins);
        // A copy of the whole user, to prove that a refused upgrade changes nothing.
        const auto before = workshop.User();
        const auto check = workshop.Await(workshop.Upgrades().TryUpgradeCarPartToNextLevel(each.feature));
        EXPECT_EQ(check.failureType, each.failure);
        EXPECT_EQ(check.canUpgrade, each.failure == None);
        EXPECT_EQ(workshop.analytics.Take(), each.events);
        if (each.failure != None) EXPECT_EQ(workshop.User(), before);
        else EXPECT_EQ(workshop.User().Upgrades.GetCarUpgradeLevel(each.feature), 2);
    }
}

TEST(UpgradeService, TakesGemsInPlaceOfMissingCoins) {
    // A gem stands for 20 coins, with halves going to the even number: 10 / 20 = 0.5 gives 0, 30 /
    // 20 = 1.5 gives 2, and 50 / 20 = 2.5 gives 2 again. The purse below holds 4 gems, so prices
    // of 6 and 12 are out of reach.
    const struct {
        int shortfall, gems;
    } prices[] = {{0, 0}, {10, 0}, {11, 1}, {30, 2}, {50, 2}, {51, 3}, {70, 4}, {90, 4}, {110, 6}, {250, 12}};
    for (const auto& price : prices) {
        EXPECT_EQ(GemsForCoins::For(300, {.Gems = 4, .Coins = 300 - price.shortfall}), (GemsForCoins{price.gems <= 4, price.gems, price.shortfall}));
    }

    Workshop workshop;
    workshop.Put({1, 1, 1, 1}, 20, 2);
    const auto price = workshop.Await(workshop.Upgrades().CheckGemUpgradeFeasibilityAsync(CarFeature::Grip));
    EXPECT_EQ(price, (GemsForCoins{true, 2, 30}));
    workshop.User().Resources.Coins = 90;  // more has come in since the question
    EXPECT_TRUE(workshop.Await(workshop.Upgrades().UpgradeCarPartToNextLevelWithGemAsync(CarFeature::Grip, price.RequiredGems)));
    // The 2 gems named before are still taken, and coins go up to the price: 90 - 50 = 40.
    EXPECT_EQ(workshop.User().Resources.Coins, 40);
    EXPECT_EQ(workshop.User().Resources.Gems, 0);
    workshop.analytics.Take();

    // What cannot rise costs nothing and is not reported.
    for (const auto& parts : {CarParts{4, 4, 4, 4}, CarParts{1, 1, 1, 2}}) {
        // Grip is at the top in the first set and ahead of the others in the second. 9 gems would
        // be enough, so it is the levels that stop it.
        workshop.Put(parts, 20, 9);
        EXPECT_FALSE(workshop.Await(workshop.Upgrades().UpgradeCarPartToNextLevelWithGemAsync(CarFeature::Grip, 2)));
        EXPECT_EQ(workshop.User().Resources.Gems, 9);
    }
    workshop.Put({1, 1, 1, 1}, 20, 1);
    EXPECT_FALSE(workshop.Await(workshop.Upgrades().UpgradeCarPartToNextLevelWithGemAsync(CarFeature::Grip, 2)));
    EXPECT_EQ(workshop.User().Resources.Coins, 20);
    EXPECT_EQ(workshop.analytics.Take(), Events{});
}

TEST(UpgradeService, GivesOneForFreeARound) {
    Workshop workshop;
    workshop.Put({1, 1, 1, 1}, 0);
    EXPECT_EQ(workshop.Await(workshop.Upgrades().GetFreeUpgradeVoucher()).Feature, CarFeature::Grip);
    EXPECT_FALSE(workshop.Await(workshop.Upgrades().UpgradeCarPartToNextLevel(CarFeature::Engine)));
    EXPECT_TRUE(workshop.Await(workshop.Upgrades().UpgradeCarPartToNextLevel(CarFeature::Grip)));
    // Grip is now ahead of the others and there are no coins, so the voucher for the next round
    // does not help yet.
    EXPECT_FALSE(workshop.Await(workshop.Upgrades().UpgradeCarPartToNextLevel(CarFeature::Grip)));
    // A granted upgrade needs neither coins nor a voucher.
    workshop.Await(workshop.Upgrades().GrantFreeUpgrade(CarFeature::Engine));
    EXPECT_EQ(workshop.Await(workshop.Upgrades().GetCarPartsLevels()), (std::array{2, 1, 1, 2}));
}

TEST(UpgradeService, HintsAtTheNearestUpgrade) {
    Workshop workshop;
    // The hint comes at 40 of 50 coins but not at 39, and its last field says whether the coins
    // are there in full. At equal levels the engine is named; once it is ahead, handling is next.
    const struct {
        CarParts parts;
        int coins;
        std::optional<UpgradeHint> hint;
    } cases[] = {
        {{2, 1, 1, 1}, 40, UpgradeHint{CarFeature::Handling, 50, false}},
        {{2, 1, 1, 1}, 39, {}},
        {{1, 1, 1, 1}, 50, UpgradeHint{CarFeature::Engine, 50, true}},
        {{4, 4, 4, 4}, 500, {}},
    };
    for (const auto& each : cases) {
        workshop.Put(each.parts, each.coins);
        EXPECT_EQ(workshop.Await(workshop.Upgrades().GetUpgradeHint()), each.hint) << each.coins;
    }
}

}  // namespace
}  // namespace Larkspur::Application
