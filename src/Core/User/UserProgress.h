#pragma once
#include <string>
#include <vector>

#include "Engine/Basics/Describe.h"

namespace Larkspur::Core {

/// The best of all wins of a level.
struct GameLevelProgress {
    int LevelIndex = 0;
    float BestCompletionTime = 0;  // seconds
    int CollectedStars = 0;
    DESCRIBE(GameLevelProgress, LevelIndex, BestCompletionTime, CollectedStars)
};

/// What came of the runs of a level that were lost.
struct LevelAttemptProgress {
    int LevelIndex = 0;
    float BestRouteProgress = 0;  // how far the best of them came, 0 to 1
    int LossStreak = 0;           // since the last win
    DESCRIBE(LevelAttemptProgress, LevelIndex, BestRouteProgress, LossStreak)
};

/// The player's way through the campaign. Levels count from 0.
struct UserProgress {
    int PlayerLevel = 1;  // only saves of the previous format raise it
    int GameLevel = 0;    // the first level that is not won yet
    bool IsReadyLevelLootBox = false;  // at least one waits on the map
    int DeliveredBoxesCount = 0;
    int CompletedDeliveriesCount = 0;
    std::vector<GameLevelProgress> GameLevelProgresses;
    std::vector<LevelAttemptProgress> LevelAttempts;
    int AirLessonGoodLandings = 0;
    std::vector<std::string> SeenHooks;  // names of features whose discovery was reported
    bool IsCosmeticTutorialPending = false;
    std::vector<int> LevelsWithLootBox;  // see ReadyLevelLootBoxes
    DESCRIBE(UserProgress, PlayerLevel, GameLevel, IsReadyLevelLootBox, DeliveredBoxesCount, CompletedDeliveriesCount, GameLevelProgresses,
             LevelAttempts, AirLessonGoodLandings, SeenHooks, IsCosmeticTutorialPending, LevelsWithLootBox)

    /// The way is open up to this level. A box that was earned on it waits before the level; that of the campaign's end behind all.
    void ReachLevel(int levelIndex, bool hasLootBox);
    /// The levels before which boxes wait, in the order in which they were earned.
    std::vector<int> ReadyLevelLootBoxes() const;
    /// False when none waits there.
    bool TakeLevelLootBox(int levelIndex);

    bool IsWon(int levelIndex) const { return levelIndex < GameLevel || TryGetGameLevelProgressByIndex(levelIndex); }
    /// Records a win: the better time and the better stars stay.
    void UpdateGameLevelProgress(int levelIndex, float completionTime, int collectedStars);
    /// Null for a level that was never won.
    const GameLevelProgress* TryGetGameLevelProgressByIndex(int index) const;
    /// The level's record, made at the first call. It may move when another is made: don't keep it across a wait.
    LevelAttemptProgress& GetLevelAttempt(int levelIndex);
};

}  // namespace Larkspur::Core
