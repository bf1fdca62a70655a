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
    if (_style == DrivingStyle::HoldsGas) return actions.Accelerate();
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
    if (!_van.IsGrounded()) return Fly();
    _looksInAir = 0;
    _flipStart.reset();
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

/// The brake turns the nose down. Each new press turns the van on, so the pedal is pumped until the rest comes by itself.
ScriptedDriver::Pedal ScriptedDriver::Fly() {
    constexpr float enoughTime = 1.7f, enoughTurn = 290;
    constexpr int rhythm = 4;  // three looks down, one up
    if (++_looksInAir == 1 && _style == DrivingStyle::Flips && SecondsToLanding() > enoughTime) _flipStart = _van.Body().Rotation();
    if (!_flipStart || std::abs(_van.Body().Rotation() - *_flipStart) > enoughTurn) return Steer();
    return _looksInAir % rhythm == 0 ? Pedal::None : Pedal::Brake;
}

float ScriptedDriver::SecondsToLanding() const {
    constexpr float gravity = 9.8f, lookFrom = 5;
    constexpr int guesses = 4;  // the road where it will land is higher or lower than the one below
    const auto place = _van.GetPosition().XY(), velocity = _van.GetVelocity();
    float seconds = 0;
    for (int guess = 0; guess < guesses; ++guess) {
        const float above = place.y - GroundBelow({place.x + velocity.x * seconds, place.y + lookFrom});
        seconds = (velocity.y + std::sqrt(std::max(velocity.y * velocity.y + 2 * gravity * above, 0.0f))) / gravity;
    }
    return seconds;
}

/// Lands as steep as the ground is there.
ScriptedDriver::Pedal ScriptedDriver::Steer() const {
    constexpr float slack = 5;
    const auto place = _van.GetPosition().XY();
    const float landing = place.x + _van.GetVelocity().x * SecondsToLanding();
    const float slope = std::atan2(GroundBelow({landing + 1, place.y + 5}) - GroundBelow({landing - 1, place.y + 5}), 2.0f) * RadiansToDegrees;
    const float coming = WrapAngle(_van.Object().Angle() + 2 * lookEvery * _van.Body().AngularVelocity());
    const float missing = std::clamp(slope, -35.0f, 35.0f) - coming;
    return missing > slack ? Pedal::Gas : missing < -slack ? Pedal::Brake : Pedal::None;
}

}  // namespace Larkspur::Tools
