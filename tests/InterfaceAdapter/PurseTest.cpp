/*
 * Follows the player's coins through UserController: how they are shown, when they cover a price,
 * and what paying or winning leaves. Each test writes a balance straight into the user, makes its
 * calls, and compares the balance afterwards.
 */
#include "InterfaceAdapter/Shop/UserController.h"
#include "tests/InterfaceAdapter/GameAdapters.h"

namespace Larkspur::InterfaceAdapter {
namespace {

using Core::GameMode;
using Core::SlotMachineRewardType;

TEST(Purse, ReadsTheSameOnEveryDevice) {
    GameAdapters game;
    game.Start();
    game.User().Resources.Coins = 1234567;
    game.User().Resources.Gems = 0;
    const auto layout = game.Fetch<LayoutViewModel>();
    // The text has its separators in a fixed form, whatever the locale of the device; Coins below
    // stays a plain number.
    EXPECT_EQ(layout.CoinAmount, "1,234,567");
    EXPECT_EQ(layout.GemAmount, "0");
    EXPECT_EQ(layout.Coins, 1234567);
}

TEST(Purse, PaysForARevive) {
    GameAdapters game;
    game.Start();
    game.User().Resources.Coins = 30;
    auto& purse = game.Controller<UserController>();
    EXPECT_TRUE(game.Await(purse.IsValidReviveVehicleByCoin(30)));
    // The limit is inclusive: 30 coins pay a price of 30 but not one of 31.
    EXPECT_FALSE(game.Await(purse.IsValidReviveVehicleByCoin(31)));

    EXPECT_FALSE(game.Await(purse.TryDecreaseResource(GameMode::Campaign, 31)));
    EXPECT_TRUE(game.Await(purse.TryDecreaseResource(GameMode::Challenge, 25)));
    // The refused 31 took nothing, so 30 - 25 leaves 5. It left no event either, as the list below
    // holds only the payment that went through.
    EXPECT_EQ(game.User().Resources.Coins, 5);
    EXPECT_EQ(game.analytics.Take(), std::vector<std::string>{"Sink coin 25 Endless revive"});
}

TEST(Purse, TakesWhatTheSlotMachineGives) {
    GameAdapters game;
    game.Start();
    game.User().Resources.Coins = 30;
    auto& purse = game.Controller<UserController>();
    // False does not mean that the prize was refused: the coins arrive all the same, 30 + 40 = 70.
    EXPECT_FALSE(game.Await(purse.GrantSlotMachineRewardAsync(SlotMachineRewardType::Coin, 40)));
    EXPECT_EQ(game.User().Resources.Coins, 70);
    // A type outside the known prizes is an error that comes out through Await, not a prize of
    // nothing.
    EXPECT_THROW(game.Await(purse.GrantSlotMachineRewardAsync(SlotMachineRewardType(15), 1)), std::out_of_range);
}

}  // namespace
}  // namespace Larkspur::InterfaceAdapter
