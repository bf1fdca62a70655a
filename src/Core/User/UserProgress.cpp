#include "Core/User/UserProgress.h"

#include <algorithm>

namespace Larkspur::Core {

void UserProgress::UpdateGameLevelProgress(int levelIndex, float completionTime, int collectedStars) {
    const auto found = std::ranges::find(GameLevelProgresses, levelIndex, &GameLevelProgress::LevelIndex);
    if (found == GameLevelProgresses.end()) {
        GameLevelProgresses.push_back({levelIndex, completionTime, collectedStars});
        return;
    }
    found->BestCompletionTime = std::min(found->BestCompletionTime, completionTime);
    found->CollectedStars = std::max(found->CollectedStars, collectedStars);
}

const GameLevelProgress* UserProgress::TryGetGameLevelProgressByIndex(int index) const {
    const auto found = std::ranges::find(GameLevelProgresses, index, &GameLevelProgress::LevelIndex);
    return found == GameLevelProgresses.end() ? nullptr : &*found;
}

LevelAttemptProgress& UserProgress::GetLevelAttempt(int levelIndex) {
    const auto found = std::ranges::find(LevelAttempts, levelIndex, &LevelAttemptProgress::LevelIndex);
    return found == LevelAttempts.end() ? LevelAttempts.emplace_back(LevelAttemptProgress{.LevelIndex = levelIndex}) : *found;
}

}  // namespace Larkspur::Core
