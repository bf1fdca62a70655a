#pragma once
#include "Engine/Basics/Describe.h"
#include "Engine/Math/Curve.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Shared {

/// How strong each car part is at each of its levels.
struct VehicleData {
    int Tiers = 5;
    int LevelsPerTier = 5;
    int EngineMin = 1, EngineMax = 100;
    Engine::Curve EngineCurve = Engine::Curve::Line(0, 0, 1, 1);
    int GripMin = 1, GripMax = 100;
    Engine::Curve GripCurve = Engine::Curve::Line(0, 0, 1, 1);
    int SuspensionMin = 1, SuspensionMax = 100;
    Engine::Curve SuspensionCurve = Engine::Curve::Line(0, 0, 1, 1);
    int HandlingMin = 1, HandlingMax = 100;
    Engine::Curve HandlingCurve = Engine::Curve::Line(0, 0, 1, 1);
    DESCRIBE(VehicleData, Tiers, LevelsPerTier, EngineMin, EngineMax, EngineCurve, GripMin, GripMax, GripCurve, SuspensionMin, SuspensionMax,
             SuspensionCurve, HandlingMin, HandlingMax, HandlingCurve)

    int BestLevel() const { return Tiers * LevelsPerTier; }
    /// Where a level from 1 up stands between the first, 0, and the best, 1: every curve over levels counts so.
    float ShareOf(int level) const { return static_cast<float>(level - 1) / static_cast<float>(BestLevel() - 1); }
    /// The part's value at a level, rounded up. Throws std::out_of_range for a value that is no upgrade type.
    int GetValueAtLevel(UpgradeType upgradeType, int level) const;
};

}  // namespace Larkspur::Shared
