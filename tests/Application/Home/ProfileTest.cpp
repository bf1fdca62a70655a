#include <limits>

#include "Application/Outside/AnalyticsService.h"
#include "Application/Shop/UserService.h"
#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using namespace Core;
using namespace Engine;

TEST(Profile, RemembersTheFirstDayAndTheFirstName) {
    GameServices game;
    game.Start();
    const auto firstDay = game.User().FirstTimeUserOpenGame;
    EXPECT_NE(firstDay, DateTime());
    auto& player = game.Get<UserService>();
    game.Await(player.SetFirstOpenTime());
    EXPECT_EQ(game.User().FirstTimeUserOpenGame, firstDay);

    game.analytics.onPlaytimeUpdated.Raise(20);
    game.analytics.onPlaytimeUpdated.Raise(5);
    const auto statistics = game.Await(game.analytics.getUserStatistics());  // as reports ask for them
    EXPECT_EQ(statistics.UserId, "driver-7");
    EXPECT_EQ(statistics.TotalPlayTime, 25);
}

/// The copy may be older than what the game expects of a save by now, and the start has only seen the one on this device.
TEST(Profile, BringsASaveFromTheCloudUpToDate) {
    GameServices game;
    game.cloud.isReadable = false;
    game.Start();
    UserData old;
    old.Progress.GameLevel = 20;
    game.cloud.Put(old);
    game.cloud.isReadable = true;
    EXPECT_TRUE(game.Await(game.Get<UserService>().TryRecoverProgressFromCloud()));
    EXPECT_EQ(game.User().Progress.GameLevel, 20);
    EXPECT_EQ(game.User().Upgrades.MinPartLevel(), 5);  // a van for this stretch of the campaign
    EXPECT_TRUE(ReadStored<UserData>(game.files.texts["WXUserData"], "file").AreCarLevelsInitialized);
}

TEST(Profile, KeepsTheRecordsOfOneChallenge) {
    constexpr int none = std::numeric_limits<int>::max();
    const DateTime end(2027, 3, 15);
    GameServices game;
    game.Start();
    auto& player = game.Get<UserService>();
    const struct {
        int position, distance;
        double minutesLater;
        int best, previousBest, bestDistance;
    } runs[] = {
        {57, 1200, 0, 57, none, 1200},
        {80, 900, 0.5, 57, 57, 1200},  // a moment's difference is the clock's
        {40, 1100, 0, 40, 57, 1200},
        {90, 300, 7 * 24 * 60, 90, none, 300},
        {95, 200, 0, 40, 40, 1200},  // the clock was a week ahead: the right week finds its own again
        {99, 100, 7 * 24 * 60, 90, 90, 300},
    };
    for (const auto& run : runs) {
        player.SetEndlessRecord(run.position, run.distance, end + TimeSpan::FromMinutes(run.minutesLater));
        const auto records = player.FetchEndlessProgressData();
        EXPECT_EQ(records.BestEndlessPosition, run.best) << run.position;
        EXPECT_EQ(records.LastBestEndlessPosition, run.previousBest) << run.position;
        EXPECT_EQ(records.BestEndlessDistance, run.bestDistance) << run.position;
        EXPECT_EQ(records.LastEndlessDistance, run.distance);
        EXPECT_TRUE(records.IsFirstTimePlayChallenge);
    }
    player.InformFinishEndless(300, 42, true);
    EXPECT_FALSE(player.FetchEndlessProgressData().IsFirstTimePlayChallenge);
    EXPECT_EQ(game.analytics.events, (std::vector<std::string>{"Endless_v2/Lose/Score 300", "Endless_v2/Lose/Time 42", "Endless_v2/Quit"}));
}

}  // namespace
}  // namespace Larkspur::Application
