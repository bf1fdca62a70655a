/*
 * Records how far the campaign is open, the best win and the attempts of each level, and where
 * loot boxes wait. The two methods that change the boxes start from ReadyLevelLootBoxes and then
 * set the flag to match the list, which brings older saves into the list form on the way.
 */
#include "Core/User/UserProgress.h"

#include <algorithm>

namespace Larkspur::Core {

void UserProgress::ReachLevel(int levelIndex, bool hasLootBox) {
    // Has to come before GameLevel rises, because an older save's box is placed by it: going from
    // 7 to 8, that box belongs to 7.
    LevelsWithLootBox = ReadyLevelLootBoxes();
    if (hasLootBox) LevelsWithLootBox.push_back(levelIndex);
    IsReadyLevelLootBox = !LevelsWithLootBox.empty();
    GameLevel = std::max(GameLevel, levelIndex);
}

/// Older saves only say that one waits: it does so before the level that they have reached.
std::vector<int> UserProgress::ReadyLevelLootBoxes() const {
    if (IsReadyLevelLootBox && LevelsWithLootBox.empty()) return {GameLevel};
    return LevelsWithLootBox;
}

bool UserProgress::TakeLevelLootBox(int levelIndex) {
    LevelsWithLootBox = ReadyLevelLootBoxes();
    const bool isTaken = std::erase(LevelsWithLootBox, levelIndex) > 0;
    IsReadyLevelLootBox = !LevelsWithLootBox.empty();
    return isTaken;
}

void UserProgress::UpdateGameLevelProgress(int levelIndex, float completionTime, int collectedStars) {
    const auto found = std::ranges::find(GameLevelProgresses, levelIndex, &GameLevelProgress::LevelIndex);
    if (found == GameLevelProgresses.end()) {
        GameLevelProgresses.push_back({levelIndex, completionTime, collectedStars});
        return;
    }
    // Time and stars improve apart, so the two may come from different wins.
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
