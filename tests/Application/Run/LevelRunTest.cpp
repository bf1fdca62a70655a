// Whole levels, from the start to what they pay. Nobody drives: the tests say what happens on the road.
#include <gtest/gtest.h>

#include "Application/Run/GameplayService.h"
#include "Application/Run/LevelService.h"
#include "tests/Application/Run/DrivableGame.h"

namespace Larkspur::Application {
namespace {

using namespace Engine;
using Core::LoseReason;
using CrestlineSystem::CrestlineFacade;
using Shared::BoosterType;
using Shared::GameplayState;

// StartGame has to come first in a test, since levels and run are null until then. gtest builds a
// new fixture for each test, so coins, saves and recorded states do not pass from one to the next.
class LevelRun : public testing::Test {
protected:
    // The save is put in place before Start, so that the services load this player, and the
    // pointers are fetched after it. A test that wants another design changes it before calling
    // this.
    void StartGame(const Core::UserData& user = {}) {
        game.files.Put("WXUserData", user);
        game.Start();
        levels = &game.Get<LevelService>();
        run = &game.Get<GameplayService>();
        run->onGameStateChanged.Subscribe(*run, [this](GameplayState state) { states.push_back(state); });
    }

    // The && keeps the order: TryRunLevel is not even called when StartCampaignLevel says no.
    // False means refused, while a broken level design throws instead.
    bool Play(int level) { return game.Await(levels->StartCampaignLevel(level)) && game.Await(levels->TryRunLevel(level)); }
    // A failed ASSERT_TRUE leaves this helper but not the test that called it. StopGame at the end
    // clears the way for the next Play, which is refused while a level runs.
    void Win(int level) {
        ASSERT_TRUE(Play(level)) << level;
        game.Road()->Events().onCampaignLevelFinished().Raise();
        game.Await(levels->FinishLevel(level, true, false));
        game.Await(run->StopGame());
    }
    // Progress on the route is raised before the fail zone, because the consolation depends on the
    // distance reached when the run is lost.
    void Lose(int level, float routeProgress) {
        ASSERT_TRUE(Play(level)) << level;
        game.Road()->Events().onLevelVehiclePositionRatioCalculated().Raise(routeProgress);
        game.Road()->Events().onEnterFailZone().Raise();
        game.Await(levels->FinishLevel(level, false, false));
        game.Await(run->StopGame());
    }

    DrivableGame game;
    LevelService* levels = nullptr;
    GameplayService* run = nullptr;
    std::vector<GameplayState> states;
};

TEST_F(LevelRun, PaysAFirstWinOnceAndInOneWrite) {
    StartGame();
    ASSERT_TRUE(Play(0));
    for (int coin = 0; coin < 12; ++coin) game.Road()->Events().onCoinCollected().Raise();
    game.Road()->Events().onCampaignLevelFinished().Raise();
    // Counted after the road events, so that the difference below covers the booking alone.
    const auto before = game.cloud.uploads.size();
    const auto booking = levels->FinishLevel(0, true, false);
    EXPECT_TRUE(booking.IsDone());  // at once: who closes the window now has won
    game.Await(levels->FinishLevel(0, true, false));
    EXPECT_EQ(game.cloud.uploads.size(), before + 1);

    auto& user = game.User();
    // 50 coins are there from the start, 60 and the 15 for a clean delivery come with the win, and
    // 12 were picked up: 137 together. A second booking of the same run would show here.
    EXPECT_EQ(user.Resources.Coins, 50 + 60 + 15 + 12);
    EXPECT_EQ(levels->CleanDeliveryBonus(), 15);
    EXPECT_EQ(user.Resources.StarAmount, 3);
    EXPECT_EQ(user.Progress.GameLevel, 1);
    EXPECT_EQ(user.Upgrades.CarParts.EngineLevel, 2);
    EXPECT_TRUE(user.Progress.IsCosmeticTutorialPending);
    EXPECT_TRUE(levels->ShouldReturnHomeAfterLevel(0));
    game.Await(run->StopGame());

    // Winning a level again pays nothing: the coins stay at 137, the stars at 3, and the player is
    // not sent home.
    Win(0);
    EXPECT_EQ(user.Resources.Coins, 50 + 60 + 15 + 12);
    EXPECT_EQ(user.Resources.StarAmount, 3);
    EXPECT_FALSE(levels->ShouldReturnHomeAfterLevel(0));
}

/// The last parcels may still fall in the confetti, and the van may roll into a hole behind the door.
TEST_F(LevelRun, StaysWonWhateverFallsBehindTheLine) {
    StartGame();
    ASSERT_TRUE(Play(0));
    const auto& events = game.Road()->Events();
    // The finish comes first and settles the run, so none of the losses raised after it may push
    // another state.
    events.onCampaignLevelFinished().Raise();
    // A parcel that breaks loose behind the line must not cost the 15 coins for a clean delivery.
    events.onAnyPackageJointBroke().Raise();
    events.onLoseGame().Raise();
    events.onEnterFailZone().Raise();
    run->LoseByTimeUp();
    EXPECT_EQ(states.back(), GameplayState::Finished);
    game.Await(levels->FinishLevel(0, true, false));
    EXPECT_EQ(game.User().Progress.GameLevel, 1);
    EXPECT_EQ(game.User().Resources.Coins, 50 + 60 + 15);  // nothing was lost on the road
}

TEST_F(LevelRun, KeepsEveryBoxUntilItIsFetched) {
    Core::UserData user;
    // GameLevel 1 puts level 1 within reach, and a win opens the next level, so the loop can go
    // from 1 to 4 without a gap.
    user.Progress.GameLevel = 1;
    StartGame(user);
    auto& progress = game.User().Progress;
    for (int level = 1; level < 5; ++level) Win(level);
    const auto waiting = progress.ReadyLevelLootBoxes();
    EXPECT_EQ(waiting.size(), 2u);  // one on the way, one at the chapter's end
    EXPECT_EQ(waiting.back(), 5);
    ASSERT_NE(game.User().Achievements.GetAchievementDataByChapterIndex(1), nullptr);
    Lose(2, 0.5f);
    Win(2);  // won long ago: no box comes, and none goes
    EXPECT_EQ(progress.ReadyLevelLootBoxes(), waiting);
    EXPECT_TRUE(progress.TakeLevelLootBox(5));
    EXPECT_FALSE(progress.TakeLevelLootBox(5));
    // The flag stays up while a box is waiting: box 5 is gone here, but the front one is not. It
    // falls with the last box.
    EXPECT_TRUE(progress.IsReadyLevelLootBox);
    EXPECT_TRUE(progress.TakeLevelLootBox(waiting.front()));
    EXPECT_FALSE(progress.IsReadyLevelLootBox);
}

TEST_F(LevelRun, KnowsTheLastLevelAgainAfterAStart) {
    Core::UserData user;
    const int last = game.design.levelConfig.LevelsCount() - 1;
    // Levels count from 0, so with 10 of them the last is 9 and this GameLevel is 10, one past the
    // end.
    user.Progress.GameLevel = last + 1;
    user.Progress.UpdateGameLevelProgress(0, 20, 3);
    // The stored result is what tells that the last level has been won, as GameLevel will point
    // before it again after the start.
    user.Progress.UpdateGameLevelProgress(last, 20, 3);
    StartGame(user);  // which puts the player before the last level again
    const int coins = game.User().Resources.Coins;
    Win(last);
    EXPECT_EQ(game.User().Resources.Coins, coins);
    EXPECT_TRUE(game.User().Progress.ReadyLevelLootBoxes().empty());
}

TEST_F(LevelRun, ConsolesALossAndHelpsAfterThree) {
    Core::UserData user;
    user.Progress.GameLevel = 4;
    user.Progress.UpdateGameLevelProgress(0, 20, 3);
    StartGame(user);
    const auto& design = game.design.coreLoopConfig;
    // The multiplier is read before the loss is added, so the turns see streaks of 0, 1 and 2.
    // With the third loss booked it becomes 1.1.
    for (int loss = 0; loss < design.SoftHelpLossStreak; ++loss) {
        EXPECT_EQ(levels->GetTimeLimitMultiplier(game.User(), 4), 1);
        Lose(4, 0.5f);
    }
    // A reference, not a copy: after the quit further down the same name shows the new reason.
    const auto& reward = levels->LastLoseReward();
    EXPECT_EQ(reward.Reason, LoseReason::FailZone);
    EXPECT_EQ(reward.DistanceCoins, 25);
    EXPECT_EQ(reward.BestRouteProgress, 0.5f);
    // Half the route pays 25 coins, so three losses bring 75 and the purse holds 125.
    EXPECT_EQ(game.User().Resources.Coins, 50 + 3 * 25);
    EXPECT_FLOAT_EQ(levels->GetTimeLimitMultiplier(game.User(), 4), 1.1f);
    ASSERT_TRUE(Play(4));
    game.Await(levels->FinishLevel(4, false, true));  // leaving pays nothing and counts as no loss
    EXPECT_EQ(reward.Reason, LoseReason::Quit);
    EXPECT_EQ(game.User().Resources.Coins, 50 + 3 * 25);
    EXPECT_EQ(game.User().Progress.GetLevelAttempt(4).LossStreak, 3);
}

TEST_F(LevelRun, GivesStarsForTimeAndParcels) {
    StartGame();
    // The method takes the parcels that are left, but the cases name those that are lost, so the
    // full count is read from the stack of level 3.
    const int parcels = static_cast<int>(game.design.stackConfig.GetStackByID(game.design.levelConfig.GetLevelByIndex(3)->StackID)->packages.size());
    // One or two lost parcels cost a star and three cost two. On the expired side 1 costs one star
    // and 3 cost two. Both together still leave a star: {2, 2} ends at 1.
    const struct { int lost, expired, stars; } cases[] = {{0, 0, 3}, {1, 0, 2}, {2, 0, 2}, {3, 0, 1}, {0, 1, 2}, {0, 3, 1}, {2, 2, 1}};
    for (const auto& each : cases) EXPECT_EQ(levels->CalculateCollectedStars(3, parcels - each.lost, each.expired), each.stars) << each.lost << " " << each.expired;
}

TEST_F(LevelRun, RefusesWhatCannotBePlayed) {
    // Level 1 is within reach at GameLevel 1, so Play gets as far as the unknown stack and throws.
    // Level 2 lies beyond the player's progress and -1 outside the list, which are plain refusals.
    game.design.levelConfig.Chapters[0].Levels[1].StackID = "no such stack";
    Core::UserData user;
    user.Progress.GameLevel = 1;
    StartGame(user);
    EXPECT_FALSE(Play(2));
    EXPECT_FALSE(Play(-1));
    EXPECT_THROW(Play(1), std::logic_error);
    // Two refusals and an exception must leave the service able to start a level that can be
    // played.
    ASSERT_TRUE(Play(0));
    EXPECT_FALSE(Play(0));  // it runs already
    EXPECT_TRUE(run->IsGameRunning());
}

TEST_F(LevelRun, GoesOnFromACheckpointWithItsCoins) {
    StartGame();
    ASSERT_TRUE(Play(0));
    auto& road = *game.Road();
    const auto revive = [&] { game.Await(run->ReviveVehicle(true)); };
    road.Events().onCoinCollected().Raise();
    road.Events().onEnterFailZone().Raise();
    road.Events().onCampaignLevelFinished().Raise();  // too late
    revive();                                         // no checkpoint yet
    EXPECT_FALSE(run->IsGameRunning());
    // The coin picked up before the fail zone is gone as well, since no checkpoint had been
    // reached to keep it.
    EXPECT_EQ(run->CollectedCoins(), 0u);

    game.Await(run->RestartGame());
    // One coin comes before the checkpoint and one after it. The revival goes back to what was
    // held at the checkpoint, so 1 of the 2 remains.
    road.Events().onCoinCollected().Raise();
    road.Events().onCheckPointReached().Raise(road.vehicleSubsystem->Vehicle().Object());
    road.Events().onCoinCollected().Raise();
    run->LoseByTimeUp();
    revive();
    EXPECT_TRUE(run->IsGameRunning());
    EXPECT_EQ(run->CollectedCoins(), 1u);
    EXPECT_EQ(run->ReviveCount(), 1);

    run->LoseByTimeUp();
    // The revival is begun but not awaited, so StopGame overtakes it. Finishing late, it must not
    // bring back a run that has ended.
    const auto late = run->ReviveVehicle(false);
    game.Await(run->StopGame());  // before it is done
    game.Await(late);
    EXPECT_FALSE(run->IsGameRunning());
    // Three losses, one in the fail zone and two by time. Neither the restart nor the revival adds
    // a state of its own.
    EXPECT_EQ(states, (std::vector{GameplayState::Started, GameplayState::Lose, GameplayState::Lose, GameplayState::Lose, GameplayState::Stopped}));
}

TEST_F(LevelRun, StandsStillAsLongAsAnybodyAsks) {
    StartGame();
    ASSERT_TRUE(Play(0));
    auto& road = *game.Road();
    // Measures how far the road's own clock gets while the loop runs for half a second; 0 means
    // that the road stands still.
    const auto drive = [&] {
        const float before = road.Properties().ElapsedTime();
        game.loop.Run(0.5f);
        return road.Properties().ElapsedTime() - before;
    };
    EXPECT_EQ(drive(), 0);  // until the countdown is over, which brings a pause
    run->Pause();
    // Pauses do not add up: the one UnPause below answers both. The tutorial hold is kept apart
    // from them and needs its own release, so the road still stands after the UnPause.
    run->Pause();
    run->HoldForTutorial();
    run->UnPause();
    EXPECT_EQ(drive(), 0);
    run->ReleaseTutorialHold();
    EXPECT_NEAR(drive(), 0.5f, 0.05f);
    // A run stopped in the middle of a pause has to set the time scale back to 1, or whatever
    // comes after it would stand still too.
    run->Pause();
    game.Await(run->StopGame());
    EXPECT_EQ(Time().scale, 1);
    EXPECT_EQ(states.back(), GameplayState::Stopped);
}

TEST_F(LevelRun, UsesUpBoosters) {
    StartGame();
    run->IncreaseBooster(BoosterType::JumpGlide, 2);
    // Without a running level the tap must not use up one of the two. The amount of 1 after the
    // next tap proves it.
    run->ActiveBooster(BoosterType::JumpGlide);  // nothing to boost
    ASSERT_TRUE(Play(0));
    run->ActiveBooster(BoosterType::JumpGlide);
    EXPECT_EQ(run->GetBoosterAmount(BoosterType::JumpGlide), 1);
    EXPECT_EQ(game.User().Boosters.TotalJumpGlideConsumableUsed, 1);
    bool isReady = false;
    run->onBoosterReady.Subscribe(*run, [&](BoosterType) { isReady = true; });
    // The stopped timer and the pause both hold the road's clock back. They are lifted here
    // because the loop below gives up at 20 seconds of that clock, and would not end if the clock
    // stood still and the booster never got ready.
    game.Road()->Actions().ResumeTimer();
    run->UnPause();
    while (!isReady && game.Road()->Properties().ElapsedTime() < 20) {
        EXPECT_FALSE(run->ActiveBooster(BoosterType::JumpGlide));
        game.loop.Run(0.1f);
    }
    EXPECT_EQ(run->GetBoosterAmount(BoosterType::JumpGlide), 1);  // none is taken while the first one works
    // Three taps meet one booster: it is taken once, the amount stops at 0 and the used total goes
    // from 1 to 2.
    for (int tap = 0; tap < 3; ++tap) run->ActiveBooster(BoosterType::JumpGlide);
    EXPECT_EQ(run->GetBoosterAmount(BoosterType::JumpGlide), 0);
    EXPECT_EQ(game.User().Boosters.TotalJumpGlideConsumableUsed, 2);
    game.Await(levels->FinishLevel(0, false, true));
    EXPECT_EQ(run->GetBoosterAmount(BoosterType::JumpGlide), 0);
}

}  // namespace
}  // namespace Larkspur::Application
