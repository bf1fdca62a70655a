/*
 * Checks how boosters and exclusive vehicles are paid for, kept and worn through UserService. The
 * money is in the user's resources but the boosters are counted by GameplayService, so a purchase
 * has to change both, and the tests read both. BoosterShop sets a known price and starts the game;
 * Put then fills the purse and clears the boosters before a test buys.
 */
#include "Application/Run/GameplayService.h"
#include "Application/Shop/UserService.h"
#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using namespace Core;
using namespace Engine;
using enum Shared::BoosterType;
using Events = std::vector<std::string>;
using Shared::RunType;

struct BoosterShop : GameServices {
    BoosterShop() {
        design.boosterConfig.BoosterDesigns = {{TurboBoost, 90, 0}};
        Start();
    }
    void Put(int coins, int gems) {
        User().Resources.Coins = coins;
        User().Resources.Gems = gems;
        Get<GameplayService>().ClearBoosters();
    }
    int Boosters(Shared::BoosterType type) { return Get<GameplayService>().GetBoosterAmount(type); }
};

TEST(Boosters, CostCoins) {
    BoosterShop shop;
    auto& player = shop.Get<UserService>();
    shop.Put(100, 0);
    // Both are begun before either is awaited. 100 coins cover the price of 90 once, so the second
    // has to see the purse as the first one left it, with 10 coins.
    const auto first = player.TryPurchaseBoosterByCoin(TurboBoost, RunType::Endless), second = player.TryPurchaseBoosterByCoin(TurboBoost, RunType::Endless);
    EXPECT_TRUE(shop.Await(first));
    EXPECT_FALSE(shop.Await(second));
    EXPECT_EQ(shop.Boosters(TurboBoost), 1);
    EXPECT_EQ(shop.User().Resources.Coins, 10);
    EXPECT_EQ(shop.analytics.Take(), (Events{"Sink coin 90 Endless purchase_booster", "Source booster_turbo 1 Endless purchase_booster",
                                             "Booster_Purchase/booster_turbo/Coin 0", "Source turboBooster 1 game booster_purchase",
                                             "Sink coin 90 game booster_purchase"}));
}

TEST(Boosters, CostGemsInPlaceOfMissingCoins) {
    BoosterShop shop;
    auto& player = shop.Get<UserService>();
    shop.Put(20, 4);
    const auto price = shop.Await(player.CanPurchaseBoosterUsingGems(TurboBoost));
    // 90 - 20 leaves 70 coins missing, and these cost 4 gems.
    EXPECT_EQ(price, (GemsForCoins{true, 4, 70}));
    // 5 gems are more than the purse holds, so the call fails and must not take the 20 coins
    // either.
    EXPECT_FALSE(shop.Await(player.TryPurchaseBoosterByGem(TurboBoost, RunType::Normal, 5)));
    EXPECT_EQ(shop.User().Resources.Coins, 20);
    EXPECT_TRUE(shop.Await(player.TryPurchaseBoosterByGem(TurboBoost, RunType::Normal, price.RequiredGems)));
    EXPECT_EQ(shop.User().Resources.Coins, 0);
    EXPECT_EQ(shop.User().Resources.Gems, 0);
    EXPECT_EQ(shop.Boosters(TurboBoost), 1);
}

TEST(Boosters, AreKeptForAGemOrAFilm) {
    BoosterShop shop;
    auto& player = shop.Get<UserService>();
    shop.Put(0, 1);
    // Saving nothing succeeds and costs nothing: the one gem is still there for the next call,
    // where it covers three boosters together. After that a single booster is refused, and the
    // film needs no gem.
    EXPECT_TRUE(shop.Await(player.TrySaveBoosterByGem({}, RunType::Normal)));
    EXPECT_TRUE(shop.Await(player.TrySaveBoosterByGem({TurboBoost, TurboBoost, StackFreeze}, RunType::Normal)));
    EXPECT_FALSE(shop.Await(player.TrySaveBoosterByGem({TurboBoost}, RunType::Normal)));
    EXPECT_TRUE(shop.Await(player.TrySaveBoostersByWatchAds({StackFreeze}, RunType::Normal)));
    EXPECT_EQ(shop.Get<GameplayService>().GetBoosterAmounts(), (std::map<Shared::BoosterType, int>{{TurboBoost, 2}, {JumpGlide, 0}, {MonsterMini, 0}, {StackFreeze, 2}}));
}

TEST(ExclusiveVehicles, AreGivenOnceAndWornWhole) {
    BoosterShop shop;
    auto& player = shop.Get<UserService>();
    const auto taxi = Shared::ExclusiveGarageVehicles::Taxi;
    const auto set = shop.design.cosmeticConfig.GetExclusiveSet(taxi);
    // He does not own it yet, so putting it on changes nothing. Given twice below, it is listed
    // once, and then skin, topper, trail and wheel change together.
    shop.Await(player.EquipExclusiveCosmetic(taxi));
    EXPECT_NE(shop.User().Cosmetics.EquippedSkin, set.Skin);
    shop.Await(player.AddExclusiveCosmetic(taxi));
    shop.Await(player.AddExclusiveCosmetic(taxi));
    shop.Await(player.EquipExclusiveCosmetic(taxi));
    const auto& worn = shop.User().Cosmetics;
    EXPECT_EQ(worn.OwnedExclusiveVehicles, std::vector{taxi});
    EXPECT_EQ((CosmeticSet{worn.EquippedSkin, worn.EquippedTopper, worn.EquippedTrail, worn.EquippedWheel}), set);
}

}  // namespace
}  // namespace Larkspur::Application
