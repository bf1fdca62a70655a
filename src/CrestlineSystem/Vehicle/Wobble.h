#pragma once
// Something on the van that is held by a spring: the topper on its stem, the driver's head. It stays behind when the van changes its
// speed, and swings until it is at rest again.
#include "Engine/Basics/Describe.h"
#include "Engine/Math/Vectors.h"
#include "Engine/Scenes/Component.h"

namespace Larkspur::CrestlineSystem {

class Wobble : public Engine::Component {
public:
    Engine::Vector2 lag{90, 0};  // degrees a second for each unit a second by which the van gets faster or rises faster
    float stiffness = 140, damping = 7;
    float mostDegrees = 24;
    DESCRIBE(Wobble, lag, stiffness, damping, mostDegrees)

    void OnUpdate() override;

private:
    Engine::Vector2 _lastPosition, _lastVelocity;
    float _angle = 0, _turning = 0;
};

}  // namespace Larkspur::CrestlineSystem
