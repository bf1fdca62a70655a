/*
 * Checks what TutorialService reports and gives to a player in the first levels. The tests write
 * progress, car parts and coins straight into the user of a started game, call the service, and
 * then look at the purse or the recorded analytics. Take hands over the events so far and empties
 * the list, so a case sees its own alone.
 */
#include "Application/Run/TutorialService.h"

#include "Application/Run/LevelService.h"
#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using Events = std::vector<std::string>;

TEST(TutorialService, ReportsTheWayHomeOfNewPlayersOnly) {
    GameServices game;
    game.Start();
    // Events are due when the selected level is the one just before GameLevel; at GameLevel 4
    // there are none even then.
    const struct {
        int gameLevel, selectedLevel;
        Events events;
    } cases[] = {
        {1, 0, {"Tut_01/Level_1_home", "Start Tutorial_v2 MenuBackD1 "}},
        {2, 1, {"Tut_01/Level_2_open", "Start Tutorial_v2 MenuToUpgrade "}},
        {2, 0, {}},  // an older level, once more
        {3, 2, {"Tut_01/Level_3_Home"}},
        {4, 3, {}},
    };
    for (const auto& each : cases) {
        game.User().Progress.GameLevel = each.gameLevel;
        game.Get<LevelService>().SelectedCampaignLevel = each.selectedLevel;
        game.Await(game.Get<TutorialService>().InformDeliveryNext());
        EXPECT_EQ(game.analytics.Take(), each.events) << each.gameLevel << " " << each.selectedLevel;
    }
}

TEST(TutorialService, PaysForTheFirstPartOnly) {
    GameServices game;
    game.Start();
    auto& user = game.User();
    const int price = game.design.upgradeConfig.GetCarNextLevelUpgradeData(1).CoinCost;
    user.Progress.GameLevel = 2;
    game.Get<LevelService>().SelectedCampaignLevel = 2;
    user.Upgrades.CarParts = {.EngineLevel = 2};
    user.Resources.Coins = 10;
    for (int tap = 0; tap < 3; ++tap) game.Await(game.Get<TutorialService>().InformUpgradeShow());
    // The purse is filled up to the price, not paid the price on top: 10 coins become price, and
    // the next two taps change nothing.
    EXPECT_EQ(user.Resources.Coins, price);
    // A second part above level 1 shows that the first purchase is behind him. The engine alone
    // does not count as one.
    user.Upgrades.CarParts.GripLevel = 2;
    user.Resources.Coins = 0;
    game.Await(game.Get<TutorialService>().InformUpgradeShow());
    EXPECT_EQ(user.Resources.Coins, 0);
}

TEST(TutorialService, TeachesTheWardrobeOnce) {
    GameServices game;
    game.Start();
    auto& tutorial = game.Get<TutorialService>();
    game.Await(tutorial.SetCosmeticTutorialPending(true));
    EXPECT_TRUE(game.Await(tutorial.IsCosmeticTutorialPending()));
    game.Await(tutorial.CompleteCosmeticTutorial());
    game.Await(tutorial.CompleteCosmeticTutorial());
    EXPECT_FALSE(game.Await(tutorial.IsCosmeticTutorialPending()));
    EXPECT_EQ(game.analytics.Take(), Events{"Hook_Seen/Cosmetic_Tutorial"});
}

}  // namespace
}  // namespace Larkspur::Application
