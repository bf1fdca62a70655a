/*
 * Turns an upgrade level into a whole-number strength by sending its share of the level range
 * through the part's curve.
 */
#include "Shared/Simulation/VehicleData.h"

#include <cmath>
#include <stdexcept>

#include "Engine/Math/Vectors.h"

namespace Larkspur::Shared {

int VehicleData::GetValueAtLevel(UpgradeType upgradeType, int level) const {
    const auto value = [share = ShareOf(level)](int least, int most, const Engine::Curve& curve) {
        // The clamp keeps results between least and most, even if the curve overshoots. With the
        // defaults, level 13 of 25 has share 0.5, so 50.5 becomes 51.
        const float part = Engine::Clamp01(curve.Evaluate(share));
        return static_cast<int>(std::ceil(static_cast<float>(least) + static_cast<float>(most - least) * part));
    };
    switch (upgradeType) {
        case UpgradeType::Engine: return value(EngineMin, EngineMax, EngineCurve);
        case UpgradeType::Handling: return value(HandlingMin, HandlingMax, HandlingCurve);
        case UpgradeType::Suspension: return value(SuspensionMin, SuspensionMax, SuspensionCurve);
        case UpgradeType::Grip: return value(GripMin, GripMax, GripCurve);
    }
    throw std::out_of_range("upgradeType");
}

}  // namespace Larkspur::Shared
