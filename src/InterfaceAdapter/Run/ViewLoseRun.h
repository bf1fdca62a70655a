#pragma once
#include "Core/Enums/LevelEnums.h"
#include "Core/ValueObjects/UpgradeData.h"

namespace Larkspur::InterfaceAdapter {

/// How a lost delivery went, and what would help.
struct ViewLoseRun {
    Core::LoseReason Reason = Core::LoseReason::None;
    float RouteProgress = 0;      // of the whole road, from 0 to 1
    float BestRouteProgress = 0;  // before this run
    int RemainingDistance = 0;    // metres
    int CoinsEarned = 0;
    bool HasUpgradeHint = false;
    Core::CarFeature UpgradeHintFeature = Core::CarFeature::Engine;
    int UpgradeHintCost = 0;
};

}  // namespace Larkspur::InterfaceAdapter
