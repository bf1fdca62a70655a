#pragma once
// Numbers that the whole driving simulation shares.
#include <stdexcept>

#include "Engine/Math/Vectors.h"
#include "Engine/Scenes/Layers.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Shared::CrestlineConstants {

/// A parcel that touches something on this layer has touched the road.
inline int ObstacleLayer() {
    static const int layer = Engine::LayerNumber("Obstacle");
    return layer;
}
/// Impulse of the jump booster; x is scaled by its power.
constexpr Engine::Vector2 JumpForce{30, 33};
/// Force of the turbo booster; x is scaled by its power.
constexpr Engine::Vector2 TurboBoostForce{1200, 1100};

/// The seconds that a booster lasts.
constexpr float DurationOf(BoosterType booster) {
    switch (booster) {
        case BoosterType::TurboBoost: return 2.25f;
        case BoosterType::JumpGlide: return 4.5f;
        case BoosterType::MonsterMini:
        case BoosterType::StackFreeze: return 7;
    }
    throw std::logic_error("Not Valid Booster");
}

/// How much higher the camera shows what lies one unit deeper.
constexpr float CameraObliqueness = 0.32f;
/// Where on the road the van drives, and how far its axles lie from its middle: as in the templates scenes/CrestlineScene and van/van.
constexpr float VanDepth = 0.97f, HalfWheelbase = 1.13f;

}  // namespace Larkspur::Shared::CrestlineConstants
