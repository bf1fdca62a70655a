// Runs of the weekly challenge: which week they count for, and how they come to the boards.
#include <gtest/gtest.h>

#include "Application/Rewards/LiveOpsService.h"
#include "Application/Run/GameplayService.h"
#include "Application/Run/LevelService.h"
#include "Application/Shop/UserService.h"
#include "tests/Application/Run/DrivableGame.h"

namespace Larkspur::Application {
namespace {

using namespace Engine;

/// Boards on which the player is alone, or behind nine others who came farther than he ever will.
struct StandInBoards : Presentation::Infrastructures::NeutralLeaderboard {
    // Scores in the order of arrival, so a test sees both whether a run was posted and how often.
    std::vector<int> posted;
    // Makes posting and the rank query wait before they go on. It is read as the call's body
    // starts, so clearing it does not shorten a wait that has already begun.
    bool isSilent = false;
    // The place reported for any score; a test changes it to reach another prize.
    int rank = 10;

    Task<> UpdateLeaderboard(std::string, int score) override {
        if (isSilent) co_await Delay(1000);
        posted.push_back(score);
    }
    Task<std::optional<Core::LeaderboardUserData>> GetPlayerRank(Core::Leaderboards, std::string) override {
        if (isSilent) co_await Delay(1000);
        // Until something has been posted the player has no place, whatever `rank` says.
        if (posted.empty()) co_return std::nullopt;
        // The highest score counts, not the latest, as on a board that keeps records.
        co_return Core::LeaderboardUserData{"driver-7", "Ada", std::ranges::max(posted), rank};
    }
    Task<std::vector<Core::LeaderboardUserData>> GetTopUsers(Core::Leaderboards, std::string, int) override {
        co_return std::vector<Core::LeaderboardUserData>{{"a", "Max", 9000, 1}, {"b", "Eva", 8000, 2}};
    }
    Task<std::vector<Core::LeaderboardUserData>> GetSurroundingPlayers(Core::Leaderboards, std::string, int) override {
        // Eva is also in the top list, so two and two entries name only three different users.
        co_return std::vector<Core::LeaderboardUserData>{{"b", "Eva", 8000, 2}, {"driver-7", "Ada", 500, 10}};
    }
};

class EndlessRun : public testing::Test {
protected:
    void SetUp() override {
        // Boards and save must be in place before Start, which hands them to the services.
        game.boards = boards;
        Core::UserData user;
        // Far enough for the challenge to be open; the last test shows that level 3 is not.
        user.Progress.GameLevel = 12;
        game.files.Put("WXUserData", user);
        game.Start();
        levels = &game.Get<LevelService>();
        run = &game.Get<GameplayService>();
    }
    /// He drives so far and loses.
    void Drive(int distance) {
        // A failed ASSERT leaves only this helper, and the test that called it goes on.
        ASSERT_TRUE(game.Await(levels->StartEndlessRun()));
        EXPECT_TRUE(levels->IsEndlessRun());
        // The distance is reported before the fail zone, so it is known by the time the run is
        // lost.
        game.Road()->Events().onTravelledDistanceCalculated().Raise(distance);
        game.Road()->Events().onEnterFailZone().Raise();
    }
    void Finish() {
        game.Await(levels->FinishLevel(levels->SelectedCampaignLevel, false, false));
        game.Await(run->StopGame());
    }
    /// What the board tells him.
    int HearOfCoins() {
        // Adds up the rewards he has not been told of yet. Claiming uses them up, so a second call
        // straight after gives 0.
        int coins = 0;
        for (const auto& reward : game.Await(game.Get<LiveOpsService>().TryClaimEndlessRewards(0))) coins += reward.CoinAmount;
        return coins;
    }
    Core::EndlessProgressData Records() { return game.Get<UserService>().FetchEndlessProgressData(); }

    std::shared_ptr<StandInBoards> boards = std::make_shared<StandInBoards>();
    DrivableGame game;
    LevelService* levels = nullptr;
    GameplayService* run = nullptr;
};

TEST_F(EndlessRun, IsPostedWhenItWentFartherThanBefore) {
    const int coins = game.User().Resources.Coins;
    levels->SelectedCampaignLevel = 0;  // he has just driven the first level again
    Drive(500);
    EXPECT_EQ(levels->SelectedCampaignLevel, 12);  // where he has boosters, and may leave
    Finish();
    EXPECT_TRUE(game.Await(levels->GetEndlessLeaderboardStatus()).IsRewardValid);
    Drive(400);
    Finish();
    // 400 does not beat 500, so the second run is not posted. It changes the last distance and
    // leaves the best one alone.
    EXPECT_EQ(boards->posted, std::vector<int>{500});
    EXPECT_EQ(Records().BestEndlessDistance, 500);
    EXPECT_EQ(Records().LastEndlessDistance, 400);
    EXPECT_EQ(Records().BestEndlessPosition, 10);
    // Place 10 pays no coins, unlike places 4 and 3 in the test of payments below.
    EXPECT_EQ(game.User().Resources.Coins, coins);

    const auto status = game.Await(levels->GetEndlessLeaderboardStatus());
    EXPECT_FALSE(status.IsRewardValid);
    ASSERT_TRUE(status.WorldLeaderboard);
    EXPECT_EQ(status.WorldLeaderboard->size(), 3u);  // nobody twice
}

TEST_F(EndlessRun, IsKeptWhileTheBoardsAreSilent) {
    boards->isSilent = true;
    Drive(500);
    Finish();
    // The record is there although no board has taken the score yet.
    EXPECT_EQ(Records().BestEndlessDistance, 500);
    EXPECT_FALSE(game.Await(levels->GetEndlessLeaderboardStatus()).WorldLeaderboard);

    boards->isSilent = false;
    // Goes past the Delay(1000) of calls that began in silence, so they are over before the status
    // is asked for again.
    game.loop.Run(1001, 0.1f);
    game.Await(levels->GetEndlessLeaderboardStatus());
    // One entry means that the score was neither lost nor sent twice.
    EXPECT_EQ(boards->posted, std::vector<int>{500});
}

TEST_F(EndlessRun, IsPaidAtOnceAndToldOfLater) {
    const int coins = game.User().Resources.Coins;
    // 1500 is the sum for both places together, so a payment left out or made twice would show.
    for (const int place : {4, 3}) {
        boards->rank = place;
        Drive(500);
        Finish();
    }
    EXPECT_EQ(game.User().Resources.Coins, coins + 1500);  // also when he never looks at the board
    // One claim tells of both runs and the next finds nothing. Neither pays again, so the coins
    // stay at 1500 more than at the start.
    EXPECT_EQ(HearOfCoins(), 1500);
    EXPECT_EQ(HearOfCoins(), 0);
    EXPECT_EQ(game.User().Resources.Coins, coins + 1500);
}

TEST_F(EndlessRun, CountsForTheWeekInWhichItBegan) {
    // Ten minutes before the week ends at midnight; the run is finished ten minutes after it.
    game.clock.utcNow = DateTime(2027, 3, 14, 23, 50, 0);  // Sunday
    const int coins = game.User().Resources.Coins;
    Drive(game.design.driverConfig.BestDistance);
    game.clock.utcNow = DateTime(2027, 3, 15, 0, 10, 0);
    Finish();
    // The end of the week in which he set out, although the clock has already passed it.
    EXPECT_EQ(Records().LastEndChallengeTime, DateTime(2027, 3, 15));
    // This place cannot come from the board, which knows no rank for him before a first post.
    EXPECT_EQ(Records().BestEndlessPosition, 1);
    EXPECT_EQ(game.User().Resources.Coins, coins + 2500);
    EXPECT_EQ(HearOfCoins(), 2500);
    game.Await(levels->GetEndlessLeaderboardStatus());
    // The run belongs to a week that is over, so it is not sent, not even when the status is asked
    // for afterwards.
    EXPECT_TRUE(boards->posted.empty());
    Drive(300);
    Finish();
    // The new week starts without a record, so 300 is its best and goes to the board.
    EXPECT_EQ(Records().BestEndlessDistance, 300);
    EXPECT_EQ(boards->posted, std::vector<int>{300});
}

TEST_F(EndlessRun, OnlyBeginsWhereTheChallengeIsOpen) {
    // Changed after the start, so this also shows that the level is looked at when the run is
    // requested.
    game.User().Progress.GameLevel = 3;
    EXPECT_FALSE(game.Await(levels->StartEndlessRun()));
    EXPECT_FALSE(levels->IsEndlessRun());
    EXPECT_FALSE(run->IsGameRunning());
}

}  // namespace
}  // namespace Larkspur::Application
