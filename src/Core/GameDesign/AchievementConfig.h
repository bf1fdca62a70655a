#pragma once
// The platform's achievements, each with the count that unlocks it.
#include <string>
#include <vector>

#include "Engine/Basics/Describe.h"

namespace Larkspur::Core {

namespace GameDesign {
/// The save has a record of the same name for finished chapters.
struct AchievementData {
    std::string Name;  // for designers
    std::string AchievementId;
    int RequirePointCount = 0;
    DESCRIBE(AchievementData, Name, AchievementId, RequirePointCount)
};
}  // namespace GameDesign

struct UsedBoostersData {
    std::vector<GameDesign::AchievementData> FreezeBoosterAchievements, TurboBoosterAchievements, JumpBoosterAchievements, MonsterBoosterAchievements;
    DESCRIBE(UsedBoostersData, FreezeBoosterAchievements, TurboBoosterAchievements, JumpBoosterAchievements, MonsterBoosterAchievements)
};

struct AchievementConfig {
    std::vector<GameDesign::AchievementData> CompletedDeliveries, DeliveredBoxes, IncreasedLevels;  // no rule reads the last
    UsedBoostersData UsedBoosters;
    DESCRIBE(AchievementConfig, CompletedDeliveries, DeliveredBoxes, IncreasedLevels, UsedBoosters)
};

}  // namespace Larkspur::Core
