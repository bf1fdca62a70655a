#include "Persistence/UserDataUpdater/UserDataPatcher.h"

#include <algorithm>

namespace Larkspur::Persistence {

using namespace Core;

namespace {

/// The wallet has room for fewer currencies than it once had.
void PatchUnsupportedLootBoxCurrencies(UserData& userData) {
    for (auto& box : userData.Resources.ReadyToClaimLootBoxes) {
        std::erase_if(box.CurrencyRewards, [](const CurrencyReward& reward) { return !UserResources::IsSupported(reward.Currency); });
    }
}

/// Levels won before there were records count as won with all stars, just in time.
void AddLevelProgresses(UserData& userData, ILevelConfig& levelConfig) {
    auto& progress = userData.Progress;
    progress.GameLevel = std::clamp(progress.GameLevel, 0, levelConfig.LevelsCount() - 1);  // past the last level, it stays on the last
    if (progress.TryGetGameLevelProgressByIndex(0)) return;
    for (int index = 0; index < progress.GameLevel; ++index) {
        progress.UpdateGameLevelProgress(index, static_cast<float>(levelConfig.GetLevelByIndex(index)->TimeLimit), 3);
    }
}

/// Car parts had no levels once: they get those that suit the player's place in the campaign. Levels that no part has start no delivery.
void AddCarLevels(UserData& userData) {
    auto& parts = userData.Upgrades.CarParts;
    for (int* level : {&parts.EngineLevel, &parts.HandlingLevel, &parts.SuspensionLevel, &parts.GripLevel}) *level = std::clamp(*level, 1, CarParts::HighestLevel);
    if (userData.AreCarLevelsInitialized) return;
    userData.AreCarLevelsInitialized = true;
    const int gameLevel = userData.Progress.GameLevel;
    const int level = gameLevel < 5 ? 1 : gameLevel < 9 ? 2 : gameLevel < 15 ? 3 : gameLevel < 20 ? 4 : 5;
    parts = {level, level, level, level};
}

/// Chapters finished before there were achievements get theirs, quietly.
void PatchChapterData(UserData& userData, const LevelConfig& levelConfig) {
    const int gameLevel = userData.Progress.GameLevel;
    auto& achievements = userData.Achievements;
    if (gameLevel < static_cast<int>(levelConfig.Chapters.front().Levels.size()) || achievements.HasAchievements()) return;
    const int finished = gameLevel < levelConfig.LevelsCount() ? levelConfig.GetChapterIndexByLevelIndex(gameLevel) : static_cast<int>(levelConfig.Chapters.size());
    for (int chapter = 1; chapter <= finished; ++chapter) achievements.AchievementDatas.push_back({chapter, CosmeticSet(), true});
    achievements.ShouldShowNotification = false;
}

}  // namespace

void UserDataPatcher::PatchUserData(UserData& userData, ILevelConfig& levelConfig) {
    PatchUnsupportedLootBoxCurrencies(userData);
    AddLevelProgresses(userData, levelConfig);  // the next two build on the game level that it leaves
    AddCarLevels(userData);
    PatchChapterData(userData, levelConfig);
}

void UserDataPatcher::PatchProgressData(UserData& userData, ILevelConfig& levelConfig) { AddLevelProgresses(userData, levelConfig); }
void UserDataPatcher::PatchUpgradesData(UserData& userData) { AddCarLevels(userData); }

}  // namespace Larkspur::Persistence
