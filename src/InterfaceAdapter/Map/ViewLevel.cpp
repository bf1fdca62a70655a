/*
 * Maps one campaign level to its view: its state follows from its place relative to the player's
 * current level, its best time and stars from the saved progress.
 */
#include "InterfaceAdapter/Map/ViewLevel.h"

#include <algorithm>

namespace Larkspur::InterfaceAdapter {

ViewLevel MapLevel(const Core::UserProgress& progress, int levelIndex, const Core::LevelConfig& levelConfig) {
    using enum Core::LevelProgressState;
    // With 10 levels and a GameLevel of 10, current is 9: level 9 is Current, and those before it
    // are Unlocked.
    const int current = std::min(progress.GameLevel, levelConfig.LevelsCount() - 1);
    ViewLevel view{.LevelIndex = levelIndex, .ProgressState = levelIndex == current ? Current : levelIndex < current ? Unlocked : Locked};
    // A level without a record keeps 0 seconds and 0 stars.
    if (const auto* best = progress.TryGetGameLevelProgressByIndex(levelIndex)) {
        view.MyBestTime = best->BestCompletionTime;
        view.CurrentCollectedStars = best->CollectedStars;
    }
    return view;
}

}  // namespace Larkspur::InterfaceAdapter
