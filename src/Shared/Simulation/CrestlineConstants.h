#pragma once
// Numbers that the whole driving simulation shares.
#include "Engine/Math/Vectors.h"
#include "Engine/Scenes/Layers.h"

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

}  // namespace Larkspur::Shared::CrestlineConstants
