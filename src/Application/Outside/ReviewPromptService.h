#pragma once
#include <functional>

#include "Application/Abstraction/AppService.h"
#include "Core/Infrastructures/Platform.h"

namespace Larkspur::Application {

/// Asks happy players for a review, seldom and at the right moment, and now and then whether they love the game.
class ReviewPromptService : public AppService {
public:
    void OnCampaignWin(int levelIndex, int collectedStars, bool isLastLevelInChapter, bool isFirstClear);
    void OnCampaignLose();
    /// Whether reviews can be given now. The store stands on this device, so it needs no network.
    std::function<bool()> isStoreReachable = [] { return true; };

    /// Once the result has been seen.
    Engine::Task<> TryRequestPendingReview();
    /// Whether the question of love is due: not for those who have given stars. It is then done with. Who has just been asked for stars is asked
    /// after another run.
    bool ConsumeLoveBramblePrompt();

protected:
    void OnInitialize() override;

private:
    bool CanRequestReview() const;

    Core::ILocalPrefsStorage* _localPrefs = nullptr;
    Core::ITimeProvider* _timeProvider = nullptr;
    std::string _pendingReason;  // for a review; empty when none is due
    bool _wasJustAsked = false;  // for stars, since the last run
    bool _isLoveBramblePending = false;
};

}  // namespace Larkspur::Application
