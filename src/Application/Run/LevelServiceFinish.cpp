// A level ends: its rewards, stars and progress.
#include <cmath>

#include "Application/Locators/AppServiceLocator.h"
#include "Application/Outside/AdvertisementService.h"
#include "Application/Outside/AnalyticsService.h"
#include "Application/Outside/NotificationService.h"
#include "Application/Outside/ReviewPromptService.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Run/GameplayService.h"
#include "Application/Run/LevelService.h"
#include "Application/Run/TutorialService.h"
#include "Application/Shop/ShopService.h"
#include "Application/Shop/UpgradeService.h"
#include "Application/Shop/UserService.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Log.h"
#include "Persistence/Repositories/UserStatisticsRepository.h"

namespace Larkspur::Application {

using namespace Engine;
using Core::GameResourceDomain;
using Core::LoseReason;
using Persistence::UserRepository;

namespace {

/// Does what can fail without harm.
template <class Function>
void Try(const char* what, Function function) {
    // The function runs to its end inside this block, and only exceptions derived from
    // std::exception are held back; anything else passes on to the caller.
    try {
        function();
    } catch (const std::exception& error) {
        LogError("[LevelService] {0} failed: {1}", what, error);
    }
}

}  // namespace

// Books a run once per start. StartCampaignLevel has to come first, because it clears the flag for
// a campaign level, while RunLevel leaves it alone.
Task<> LevelService::FinishLevel(int levelIndex, bool isWin, bool isPlayerQuit) {
    if (_isRunFinished) co_return;
    // Set before the first co_await, so a second call that arrives while this one is suspended
    // returns at once and pays nothing.
    _isRunFinished = true;
    // The figures are copied before anything is awaited or the boosters are cleared, so booking,
    // follow-up and report all see the same run.
    const LevelResult result{_gameplayService->TravelledDistance(), _gameplayService->DeliveredPackageAmount(), _gameplayService->LevelCompletionTime(),
                             _gameplayService->ExpiredStarCount()};
    const auto user = co_await _userRepository->Load();
    _gameplayService->ClearBoosters();
    // An endless run leaves here: it pays no campaign coins or stars and sends none of the level
    // reports below.
    if (_isEndless) {
        FinishEndlessLevel(isPlayerQuit);
        co_return;
    }
    if (isWin) {
        // Booking has to be finished before the follow-up, which reads the star count and the
        // first-clear flag that BookWin sets.
        co_await BookWin(user, levelIndex, result);
        FollowUpWin(levelIndex, result);
    } else {
        co_await BookLoss(user, levelIndex, isPlayerQuit);
        FollowUpLoss(levelIndex, result, isPlayerQuit);
    }
    Try("The report of a level", [&] {
        SendLevelCompletionAnalytics(levelIndex, isWin, result);
        SendPlayDataCompletionEvents(levelIndex);
    });
}

// ---- a win

Task<> LevelService::BookWin(std::shared_ptr<Core::UserData> user, int levelIndex, LevelResult result) {
    // Held until the coroutine ends, so it spans each await below and the Save.
    const UserRepository::Claim claim(*_userRepository);
    auto& progress = user->Progress;
    // Read before the progress is updated: the steps below ask whether the level had been won
    // before this win.
    const bool isFirstClear = !progress.IsWon(levelIndex);
    // AwardFirstClear sets the bonus only for a clean first clear. Without this reset, a replay
    // would still show the bonus of an earlier win.
    _cleanDeliveryBonus = 0;
    if (isFirstClear) co_await AwardFirstClear(levelIndex);
    co_await AwardCoins(_gameplayService->StuntSummary().Coins, GameResourceDomain::Stunt);
    co_await AwardCoins(static_cast<int>(_gameplayService->CollectedCoins()), GameResourceDomain::LevelEnd);
    // Has to come before UpdateGameLevelProgress: it compares with the stored best result and sets
    // the star count that the update takes.
    AwardStars(*user, levelIndex, result);

    progress.GetLevelAttempt(levelIndex).LossStreak = 0;
    progress.UpdateGameLevelProgress(levelIndex, result.LevelCompletionTime, _newCollectedStarsCount);
    // A replay passes false, so the box on the way is tied to the first clear. After the last
    // level the index equals LevelsCount, which HasLootBoxBefore accepts.
    progress.ReachLevel(levelIndex + 1, isFirstClear && HasLootBoxBefore(levelIndex + 1));
    ++progress.CompletedDeliveriesCount;
    progress.DeliveredBoxesCount += result.DeliveredPackageCount;
    // Comes after both counters, so that this delivery counts towards its own achievements, and
    // before Save, so that a new chapter entry is written too.
    UnlockAchievements(*user, levelIndex);
    if (isFirstClear && levelIndex == 0) co_await GiveFirstLevelRewards();
    co_await _userRepository->Save(user);
    _wasLastWinFirstClear = isFirstClear;
}

Task<> LevelService::AwardFirstClear(int levelIndex) {
    const int reward = Level(levelIndex).CoinReward();
    co_await AwardCoins(reward, GameResourceDomain::LevelEnd);
    // Clean takes both: no package was lost on the way, and at least as many were delivered as the
    // stack holds.
    const bool isClean = !_gameplayService->HasLostPackage() && _gameplayService->DeliveredPackageAmount() >= std::ssize(StackOf(levelIndex).packages);
    if (!isClean) co_return;
    // Multiplied before dividing, since this is integer arithmetic: a reward of 250 at 15 percent
    // gives 3750 / 100 = 37, the fraction dropped. Dividing first would make any share below 100
    // percent zero.
    _cleanDeliveryBonus = reward * GameDesignConfig().CoreLoopConfig.CleanDeliveryBonusPercent / 100;
    co_await AwardCoins(_cleanDeliveryBonus, GameResourceDomain::CleanDelivery);
}

Task<> LevelService::AwardCoins(int amount, GameResourceDomain resourceDomain) {
    // Zero needs no booking, and a negative amount would turn into a huge number in the unsigned
    // cast.
    if (amount > 0) {
        co_await _userService->IncreaseResource(Core::UserSoftCurrencies::Coin, static_cast<std::uint32_t>(amount), Core::GameDomains::CampaignGame, resourceDomain);
    }
}

// The worse of two ratings counts. With 0, 1, or 2 and more expired stars, time gives 3, 2 or 1;
// with 0, 1 to 2, or more lost packages, the load gives 3, 2 or 1. One expired star and three lost
// packages make min(2, 1) = 1. The result is never below 1.
int LevelService::CalculateCollectedStars(int levelIndex, int deliveredPackageCount, int expiredStarCount) const {
    const int timeStars = std::clamp(3 - expiredStarCount, 1, 3);
    const int lost = static_cast<int>(StackOf(levelIndex).packages.size()) - deliveredPackageCount;
    return std::min(timeStars, lost <= 0 ? 3 : lost <= 2 ? 2 : 1);
}

void LevelService::AwardStars(Core::UserData& user, int levelIndex, const LevelResult& result) {
    const auto* best = user.Progress.TryGetGameLevelProgressByIndex(levelIndex);
    _newCollectedStarsCount = CalculateCollectedStars(levelIndex, result.DeliveredPackageCount, result.ExpiredStarCount);
    // Only the improvement is paid: 3 stars after a best of 2 bring 1, and 2 after a best of 3
    // bring 0. A level without stored progress counts as 0.
    _newlyEarnedStarsCount = std::max(_newCollectedStarsCount - (best ? best->CollectedStars : 0), 0);
    if (_newlyEarnedStarsCount > 0) user.Resources.IncreaseResource(Core::UserSoftCurrencies::Star, static_cast<std::uint32_t>(_newlyEarnedStarsCount));
}

/// On the way to some levels, at the border to each chapter, and at the campaign's end.
bool LevelService::HasLootBoxBefore(int gameLevel) const {
    const auto& levels = GameDesignConfig().LevelConfig;
    // The check for the end must stay first, because Level dereferences its lookup without testing
    // it. The level before gameLevel decides whether a chapter ends here.
    return gameLevel >= LevelsCount() || levels.IsLastLevelInChapter(gameLevel - 1) || Level(gameLevel).HasReward;
}

Task<> LevelService::GiveFirstLevelRewards() {
    co_await Services().Get<LiveOpsService>()->GiveLootBox(Core::LootBoxType::TutorialBox, true);
    co_await Services().Get<UpgradeService>()->GrantFreeUpgrade(Core::CarFeature::Engine);
    co_await _tutorialService->SetCosmeticTutorialPending(true);
    co_await Services().Get<ShopService>()->RestartFreeBoxTimer();
}

void LevelService::FollowUpWin(int levelIndex, const LevelResult& result) {
    // Forgotten rather than awaited, so the player's result does not wait for it.
    Services().Get<AdvertisementService>()->RefreshAdsState().Forget();
    if (levelIndex >= GameDesignConfig().CoreLoopConfig.NotificationPermissionLevelIndex) {
        Services().Get<NotificationService>()->RequestPermissionIfNeeded().Forget();
    }
    Try("The review prompt", [&] {
        Services().Get<ReviewPromptService>()->OnCampaignWin(levelIndex, _newCollectedStarsCount, GameDesignConfig().LevelConfig.IsLastLevelInChapter(levelIndex),
                                                             _wasLastWinFirstClear);
    });
    UpdateLatestLevelPlayed(levelIndex).Forget();
    static constexpr void (TutorialService::*notices[])(int) = {&TutorialService::InformTutorialLevelFinish, &TutorialService::InformLevelOneFinish,
                                                                &TutorialService::InformLevelTwoFinish, &TutorialService::InformLevelThreeFinish};
    // The index picks the notice: 0 is the tutorial level, and levels beyond the table tell the
    // tutorial nothing. The time is cut to whole seconds, 42.9 becoming 42.
    if (levelIndex < std::ssize(notices)) (_tutorialService->*notices[levelIndex])(static_cast<int>(result.LevelCompletionTime));
}

// Written to a repository of its own, apart from the user data that BookWin has already saved.
Task<> LevelService::UpdateLatestLevelPlayed(int levelIndex) {
    auto& repository = *Repositories().Get<Persistence::UserStatisticsRepository>();
    const auto statistics = co_await repository.Load();
    statistics->LatestLevelPlayedIndex = static_cast<std::uint32_t>(levelIndex);
    co_await repository.Save(statistics);
}

// ---- a loss

Task<> LevelService::BookLoss(std::shared_ptr<Core::UserData> user, int levelIndex, bool isPlayerQuit) {
    const UserRepository::Claim claim(*_userRepository);
    const auto& run = *_gameplayService;
    const bool isWon = user->Progress.IsWon(levelIndex);
    auto& attempt = user->Progress.GetLevelAttempt(levelIndex);
    const float route = run.RouteProgress();
    // What the whole route would pay. With a share of 0.5 and a reward of 200 that is 100 coins,
    // so a route progress of 0.62 brings 62.
    const float share = GameDesignConfig().CoreLoopConfig.LoseDistanceRewardShare * static_cast<float>(Level(levelIndex).CoinReward());
    // Filled before the attempt is updated, so that BestRouteProgress still means the earlier
    // runs. Distance pays nothing on a level already won or after quitting, while coins from the
    // road and from stunts are paid in either case.
    _lastLoseReward = {.Reason = isPlayerQuit ? LoseReason::Quit : run.LoseReason(),
                       .RouteProgress = route,
                       .BestRouteProgress = attempt.BestRouteProgress,
                       .RemainingDistance = run.RemainingDistance(),
                       .RoadCoins = static_cast<int>(run.CollectedCoins()),
                       .DistanceCoins = isWon || isPlayerQuit ? 0 : static_cast<int>(std::nearbyint(route * share)),
                       .StuntCoins = run.StuntSummary().Coins};
    // Quitting neither lengthens the loss streak nor raises the best progress, so it cannot bring
    // the longer time limit closer.
    if (!isPlayerQuit) {
        ++attempt.LossStreak;
        attempt.BestRouteProgress = std::max(attempt.BestRouteProgress, route);
        UpdateBestRunMarker(isWon ? 0 : attempt.BestRouteProgress);
    }
    co_await AwardCoins(_lastLoseReward.RoadCoins, GameResourceDomain::LevelLose);
    co_await AwardCoins(_lastLoseReward.DistanceCoins, GameResourceDomain::LevelLose);
    co_await AwardCoins(_lastLoseReward.StuntCoins, GameResourceDomain::Stunt);
    co_await _userRepository->Save(user);
    // The report that follows sends this count, so a loss must not carry over the stars of an
    // earlier win.
    _newCollectedStarsCount = 0;
    _isReplayLevel = false;
}

void LevelService::FollowUpLoss(int levelIndex, const LevelResult& result, bool isPlayerQuit) {
    Try("The review prompt", [&] { Services().Get<ReviewPromptService>()->OnCampaignLose(); });
    if (!isPlayerQuit) {
        // Sent as a rounded whole percentage, 0.374 becoming 37. The level number in the event
        // counts from 1, unlike levelIndex.
        const int percent = static_cast<int>(std::nearbyint(_lastLoseReward.RouteProgress * 100));
        _analyticsService->NewDesignEvent(Core::AnalyticsConstants::CoreLoop::LevelLose(levelIndex + 1, Format("{0}", _lastLoseReward.Reason), percent));
    }
    static constexpr void (TutorialService::*notices[])(int) = {&TutorialService::InformTutorialLevelLose, &TutorialService::InformLevelOneLose,
                                                                &TutorialService::InformLevelTwoLose, &TutorialService::InformLevelThreeLose};
    // A loss passes the distance travelled, where a win passes the time. Quitting informs the
    // tutorial as well.
    if (levelIndex < std::ssize(notices)) (_tutorialService->*notices[levelIndex])(result.TraveledDistance);
}

}  // namespace Larkspur::Application
