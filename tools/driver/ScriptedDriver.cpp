#include "tools/driver/ScriptedDriver.h"

#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::Tools {
namespace {

using namespace Engine;

constexpr float lookEvery = 0.1f;

/// Height of the ground below a point; far down when there is none.
float GroundBelow(Vector2 point) {
    const auto hit = PhysicsWorld::Current().CastRay(point, {0, -1}, PhysicsWorld::Unlimited, CrestlineSystem::GroundLayers());
    return hit ? hit.point.y : point.y - PhysicsWorld::Unlimited;
}

}  // namespace

void ScriptedDriver::Drive() {
    if (Time().Scaled() < _nextLook) return;
    _nextLook = Time().Scaled() + lookEvery;
    const auto& actions = _run.Actions();
    if (onlyHoldsGas) return actions.Accelerate();
    if (_decision == Pedal::Gas) actions.Accelerate();
    else actions.StopAcceleration();
    if (_decision == Pedal::Brake) actions.Brake();
    else actions.StopBrake();
    _decision = Decide();
}

ScriptedDriver::Pedal ScriptedDriver::Decide() {
    const float x = _van.GetPosition().x;
    if (x > _farthest + 0.5f) {
        _farthest = x;
        _lastProgress = Time().Scaled();
    }
    // Stuck: back a little, then once more.
    constexpr double patience = 2.5, backwards = 1.5;
    const double stuckFor = std::fmod(Time().Scaled() - _lastProgress, patience + backwards);
    if (!_van.IsGrounded()) return Steer();
    if (stuckFor > patience) return Pedal::Brake;
    return IsDropAhead() ? Pedal::Brake : Pedal::Gas;
}

/// A wall that falls where the road does not come back at once: nothing to jump over.
bool ScriptedDriver::IsDropAhead() const {
    constexpr float deep = 4, saveSpeed = 6, longestGap = 14;
    const float speed = _van.GetVelocity().x;
    if (speed < saveSpeed) return false;
    const auto van = _van.GetPosition().XY();
    const float braking = speed * speed / 22;
    const float here = GroundBelow(van);
    const auto height = [&](float ahead) { return GroundBelow({van.x + ahead, van.y + 5}); };
    return height(braking + 2) < here - deep && height(braking + longestGap) < here - deep;
}

/// Lands as steep as the ground is there.
ScriptedDriver::Pedal ScriptedDriver::Steer() const {
    constexpr float slack = 5;
    const auto place = _van.GetPosition().XY();
    const auto velocity = _van.GetVelocity();
    const float above = std::max(place.y - GroundBelow(place), 0.0f);
    const float fall = (velocity.y + std::sqrt(velocity.y * velocity.y + 2 * 9.8f * above)) / 9.8f;
    const float landing = place.x + velocity.x * fall;
    const float slope = std::atan2(GroundBelow({landing + 1, place.y + 5}) - GroundBelow({landing - 1, place.y + 5}), 2.0f) * RadiansToDegrees;
    const float coming = WrapAngle(_van.Object().Angle() + 2 * lookEvery * _van.Body().AngularVelocity());
    const float missing = std::clamp(slope, -35.0f, 35.0f) - coming;
    return missing > slack ? Pedal::Gas : missing < -slack ? Pedal::Brake : Pedal::None;
}

}  // namespace Larkspur::Tools
