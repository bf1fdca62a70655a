/*
 * Decides after each campaign run whether to ask for a store review, and separately whether to ask
 * if the player loves the game. A win only notes what is due; TryRequestPendingReview and
 * ConsumeLoveBramblePrompt act on it later and use it up. The number of requests and the time of
 * the last one lie in local preferences, so limit and cooldown outlast a restart, while the
 * pending marks do not.
 */
#include "Application/Outside/ReviewPromptService.h"

#include <algorithm>
#include <array>
#include <utility>

#include "Application/Locators/AppServiceLocator.h"
#include "Application/Outside/AdvertisementService.h"
#include "Application/Outside/AnalyticsService.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Core/Infrastructures/Storage.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

namespace {

constexpr const char* requestCount = "InAppReviewRequestCount";
constexpr const char* lastRequestTime = "InAppReviewLastRequestTime";
// Counted from 1, as opposed to levelIndex: winning index 2 for the first time is level 3 and
// makes the question due.
constexpr std::array loveLevelNumbers{3, 7, 13, 20, 30};

}  // namespace

void ReviewPromptService::OnInitialize() {
    _localPrefs = Infrastructures().Get<ILocalPrefsStorage>();
    _timeProvider = Infrastructures().Get<ITimeProvider>();
}

void ReviewPromptService::OnCampaignWin(int levelIndex, int collectedStars, bool isLastLevelInChapter, bool isFirstClear) {
    _wasJustAsked = false;
    if (isFirstClear && std::ranges::find(loveLevelNumbers, levelIndex + 1) != loveLevelNumbers.end()) _isLoveBramblePending = true;
    const bool hasAllStars = collectedStars > 2;
    const bool isHappy = (hasAllStars || isLastLevelInChapter) && levelIndex >= GameDesignConfig().CoreLoopConfig.ReviewMinLevelIndex;
    // All stars take precedence when the level also ends a chapter. A win that does not qualify
    // clears the reason left by an earlier one.
    _pendingReason = isHappy && CanRequestReview() ? hasAllStars ? "ThreeStars" : "ChapterComplete" : "";
}

void ReviewPromptService::OnCampaignLose() {
    _wasJustAsked = false;
    _pendingReason.clear();
}

bool ReviewPromptService::CanRequestReview() const {
    const auto& config = GameDesignConfig().CoreLoopConfig;
    if (_localPrefs->GetInt(requestCount, 0) >= config.ReviewMaxRequests) return false;
    const auto last = DateTime::Parse(_localPrefs->GetString(lastRequestTime, ""));
    // Without a readable last time there is no cooldown to wait for, and only the count above
    // limits the request.
    return !last || _timeProvider->UtcNow() - last->ToUniversalTime() >= TimeSpan::FromDays(config.ReviewCooldownDays);
}

Task<> ReviewPromptService::TryRequestPendingReview() {
    // Taken out before the obstacles are checked, so a skipped request is not retried; it takes
    // another happy win.
    const auto reason = std::exchange(_pendingReason, {});
    if (reason.empty()) co_return;
    auto& analytics = *Services().Get<AnalyticsService>();
    constexpr float secondsAfterAd = 120;
    const auto* obstacle = !isStoreReachable() ? "Offline" : Services().Get<AdvertisementService>()->WasFullScreenAdShownRecently(secondsAfterAd) ? "RecentAd" : nullptr;
    if (obstacle) {
        analytics.NewDesignEvent(AnalyticsConstants::CoreLoop::InAppReviewSkipped(obstacle));
        co_return;
    }
    _wasJustAsked = true;
    analytics.NewDesignEvent(AnalyticsConstants::CoreLoop::InAppReviewRequested(reason));
    // Count and time are written before the store is asked, so the attempt counts whatever comes
    // of it.
    _localPrefs->SetInt(requestCount, _localPrefs->GetInt(requestCount, 0) + 1);
    _localPrefs->SetString(lastRequestTime, _timeProvider->UtcNow().ToRoundTripText());
    co_await Infrastructures().Get<IAppStoreInteraction>()->RequestInAppReview();
}

bool ReviewPromptService::ConsumeLoveBramblePrompt() {
    // The order of the operands matters. Just after a review request the first one stops the rest,
    // and the pending mark survives for a later run. Otherwise the mark is cleared, even if
    // HasReview then says no.
    return !_wasJustAsked && std::exchange(_isLoveBramblePending, false) && !Infrastructures().Get<IAppStoreInteraction>()->HasReview();
}

}  // namespace Larkspur::Application
