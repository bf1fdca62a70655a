#pragma once
#include "Core/Enums/LevelEnums.h"

namespace Larkspur::InterfaceAdapter {

/// A campaign level with what the player has reached on it. Views may change it.
struct ViewLevel {
    int LevelIndex = 0;     // over the whole campaign, from 0
    float MyBestTime = 0;   // seconds; 0 when it was never finished
    Core::LevelProgressState ProgressState = Core::LevelProgressState::Locked;
    int CurrentCollectedStars = 0;
};

}  // namespace Larkspur::InterfaceAdapter
