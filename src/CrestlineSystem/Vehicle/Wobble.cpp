/*
 * Swings an object's local angle on a damped spring: each frame the change in its velocity, worked
 * out from its positions, kicks the turning speed, which small steps then turn into an angle.
 */
#include "CrestlineSystem/Vehicle/Wobble.h"

#include <utility>

#include "Engine/Scenes/SceneObject.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void Wobble::OnUpdate() {
    constexpr float mostChange = 2;  // a revived van jumps to its place
    const float seconds = Time().FrameTime();
    // Would divide by zero; the stored position and velocity stay for the next frame that takes
    // time.
    if (seconds <= 0) return;
    const auto position = Object().Position().XY();
    const auto velocity = (position - std::exchange(_lastPosition, position)) / seconds;
    const auto change = velocity - std::exchange(_lastVelocity, velocity);
    // A gain of 0.5 units a second with a lag of 90 adds 45 degrees a second.
    _turning += std::clamp(change.x, -mostChange, mostChange) * lag.x + std::clamp(change.y, -mostChange, mostChange) * lag.y;

    constexpr float longestStep = 1.0f / 240;  // stiff springs need small ones
    for (float left = seconds; left > 0; left -= longestStep) {
        const float step = std::min(left, longestStep);
        _turning -= (stiffness * _angle + damping * _turning) * step;
        _angle = std::clamp(_angle + _turning * step, -mostDegrees, mostDegrees);
    }
    Object().SetLocalAngle(_angle);
}

}  // namespace Larkspur::CrestlineSystem
