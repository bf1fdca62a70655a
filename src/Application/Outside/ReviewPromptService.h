#pragma once
#include "Application/Abstraction/AppService.h"

namespace Larkspur::Application {

/// Asks happy players for a review, seldom and at the right moment, and now and then whether they love the game.
class ReviewPromptService : public AppService {
public:
    void OnCampaignWin(int levelIndex, int collectedStars, bool isLastLevelInChapter, bool isFirstClear);
    void OnCampaignLose();
    /// Once the result has been seen.
    Engine::Task<> TryRequestPendingReview();
    /// Whether the question of love is due. It is then done with.
    bool ConsumeLoveBramblePrompt();

protected:
    void OnInitialize() override;
};

}  // namespace Larkspur::Application
