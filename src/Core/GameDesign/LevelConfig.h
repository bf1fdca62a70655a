#pragma once
// The campaign: chapters of levels. A level's index counts over all chapters, from 0.
#include <memory>
#include <string>
#include <vector>

#include "Engine/Basics/Describe.h"
#include "Shared/Course/MapEnvironmentData.h"

namespace Larkspur::Core {

struct LevelData {
    int LevelIndex = 0;      // not authored: SetChapterLevelIndexes writes it when the table has been read
    bool HasReward = false;  // a loot box waits on the way to this level
    std::string ID;
    int Level = 0;
    int Version = 0;
    Shared::EnvironmentType EnvironmentType = Shared::EnvironmentType::City;  // a run shows the one of its course
    std::string MapID;
    std::string StackID;
    std::string CharacterName;
    int TimeLimit = 0;  // seconds; only shown
    float Star1Time = 20, Star2Time = 15, Star3Time = 15;  // seconds that each star lasts
    int MinLevel = 0, MaxLevel = 0;
    int CoinBonus = 0, CoinTip = 0;
    int CarEngineLevel = 0, CarGripLevel = 0, CarHandlingLevel = 0, CarSuspensionLevel = 0;
    int WorkOrderID = 0;
    int CollectibleStarsAmount = 3;
    DESCRIBE(LevelData, HasReward, ID, Level, Version, EnvironmentType, MapID, StackID, CharacterName, TimeLimit, Star1Time, Star2Time, Star3Time,
             MinLevel, MaxLevel, CoinBonus, CoinTip, CarEngineLevel, CarGripLevel, CarHandlingLevel, CarSuspensionLevel, WorkOrderID,
             CollectibleStarsAmount)

    int LevelNumber() const { return LevelIndex + 1; }
    int CoinReward() const { return LevelIndex * 10 + 60; }
};

struct ChapterDesign {
    int ChapterNumber = 0;  // from 1
    std::vector<LevelData> Levels;
    DESCRIBE(ChapterDesign, ChapterNumber, Levels)
};

struct LevelConfig {
    std::vector<ChapterDesign> Chapters;
    std::shared_ptr<const Shared::BaseMapConfig> BaseMapConfig;  // what all courses share
    int ChapterReward = 10;  // gems for sharing a chapter's medal
    DESCRIBE(LevelConfig, Chapters, ChapterReward)

    int LevelsCount() const;
    /// Null, and an error in the log, for an index out of range.
    const LevelData* GetLevelByIndex(int index) const;
    const LevelData& LastLevel() const { return Chapters.back().Levels.back(); }
    /// From 0. Throws std::out_of_range.
    int GetChapterIndexByLevelIndex(int levelIndex) const;
    bool IsLastLevelInChapter(int levelIndex) const;
    /// Numbers all levels.
    void SetChapterLevelIndexes();
    /// Whether a player with this game level has passed every level.
    bool IsLastLevel(int gameLevel) const { return gameLevel == LevelsCount(); }
};

}  // namespace Larkspur::Core
