// What follows a level: reports, achievements and the slot machine.
#include <cmath>

#include "Application/Locators/AppServiceLocator.h"
#include "Application/Outside/AnalyticsService.h"
#include "Application/Run/GameplayService.h"
#include "Application/Run/LevelService.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Core/Infrastructures/Platform.h"

namespace Larkspur::Application {

using namespace Engine;
using Core::AnalyticsProgressionStatus;

// Called by BookWin between raising the counters and saving, and relies on both: the counts
// include this win, and the chapter entry is stored by that Save.
void LevelService::UnlockAchievements(Core::UserData& user, int levelIndex) {
    const auto& levels = GameDesignConfig().LevelConfig;
    if (levels.IsLastLevelInChapter(levelIndex)) {
        // Chapters are stored counting from 1, while the lookup counts from 0.
        const int chapter = levels.GetChapterIndexByLevelIndex(levelIndex) + 1;
        // An existing entry is left as it is, so it keeps the cosmetic set worn when the chapter
        // was first completed.
        if (!user.Achievements.GetAchievementDataByChapterIndex(chapter)) {
            user.Achievements.AddAchievementData({chapter, user.Cosmetics.EquippedSet(), false}, true);
        }
    }
    const auto unlockUpTo = [&](int count, const std::vector<Core::GameDesign::AchievementData>& achievements) {
        for (const auto& achievement : achievements) {
            // Asks for each threshold reached so far, not just the newest: a count of 60 against
            // 10, 50 and 100 requests the first two, again after each win.
            if (achievement.RequirePointCount <= count) Infrastructures().Get<Core::IAchievement>()->UnlockAchievement(achievement.AchievementId).Forget();
        }
    };
    unlockUpTo(user.Progress.CompletedDeliveriesCount, GameDesignConfig().AchievementConfig.CompletedDeliveries);
    unlockUpTo(user.Progress.DeliveredBoxesCount, GameDesignConfig().AchievementConfig.DeliveredBoxes);
}

void LevelService::SendLevelCompletionAnalytics(int levelIndex, bool isWin, const LevelResult& result) {
    const auto status = isWin ? AnalyticsProgressionStatus::Complete : AnalyticsProgressionStatus::Fail;
    // The score changes its meaning with the status: seconds for a win, distance for a loss.
    const float score = isWin ? result.LevelCompletionTime : static_cast<float>(result.TraveledDistance);
    _analyticsService->NewProgressionEvent(status, Core::AnalyticsProgressionType::Level, Format("WO_{0:000}", Level(levelIndex).WorkOrderID));
    _analyticsService->NewProgressionEventV2(status, "Level_v2", std::to_string(levelIndex + 1), static_cast<int>(std::nearbyint(score)));
}

void LevelService::SendPlayDataCompletionEvents(int levelIndex) {
    using namespace Core::AnalyticsConstants;
    const auto& run = *_gameplayService;
    const auto send = [&](const EventPath& path, auto value) { _analyticsService->NewDesignEvent(static_cast<float>(value), path); };
    send(PlayData::HasBraked(levelIndex), run.BrakeCount());
    send(PlayData::FinishedWithoutReleasingGas(levelIndex), run.HasReleasedGas() ? 0 : 1);
    send(PlayData::Revives(levelIndex), run.ReviveCount());
    send(PlayData::NumberOfPackages(levelIndex), run.DeliveredPackageAmount());
    // Set by the booking, so this must run after BookWin or BookLoss.
    send(PlayData::NumberOfStars(levelIndex), _newCollectedStarsCount);
    // Sent only if it happened, so a missing event means that the maximum was not reached.
    if (run.MaxRpmReached() >= 1) send(PlayData::ReachedMaxEngineSpeed(levelIndex), run.MaxRpmReached());
    // Tests whether there is a value, not whether it is above zero.
    if (const auto distance = run.ReverseTravelledDistance()) send(PlayData::GoneReverse(levelIndex), *distance);
}

bool LevelService::ShouldReturnHomeAfterLevel(int levelIndex) const {
    // Reads what BookWin left behind, so it is meaningful only after the win is booked. A replay
    // gives false even for the early levels.
    return _wasLastWinFirstClear && levelIndex <= GameDesignConfig().CoreLoopConfig.ReturnHomeLastLevelIndex;
}

/// Each booster that is unlocked brings the next set; the first set comes before any booster, too.
std::vector<Core::SlotItemConfig> LevelService::GetSlotMachineItems(int levelIndex) const {
    const auto unlocked = std::ranges::count_if(GameDesignConfig().BoosterConfig.BoosterDesigns,
                                                [&](const Core::BoosterDesign& booster) { return booster.UnlockLevel <= levelIndex; });
    // With 0 or 1 boosters unlocked the index is 0, with 2 it is 1, with 3 it is 2. The
    // configuration needs a set for each step, as at() throws std::out_of_range beyond the last.
    return GameDesignConfig().SlotMachineRewardConfig.Items.at(static_cast<std::size_t>(std::max<std::ptrdiff_t>(unlocked - 1, 0))).Items;
}

}  // namespace Larkspur::Application
