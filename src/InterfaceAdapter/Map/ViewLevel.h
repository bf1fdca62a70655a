#pragma once
#include "Core/Enums/LevelEnums.h"
#include "Core/GameDesign/LevelConfig.h"
#include "Core/User/UserProgress.h"

namespace Larkspur::InterfaceAdapter {

/// A campaign level with what the player has reached on it. Views may change it.
struct ViewLevel {
    int LevelIndex = 0;     // over the whole campaign, from 0
    float MyBestTime = 0;   // seconds; 0 when it was never finished
    Core::LevelProgressState ProgressState = Core::LevelProgressState::Locked;
    int CurrentCollectedStars = 0;
};

/// Once the campaign is finished, its last level stays the current one.
ViewLevel MapLevel(const Core::UserProgress& progress, int levelIndex, const Core::LevelConfig& levelConfig);

}  // namespace Larkspur::InterfaceAdapter
