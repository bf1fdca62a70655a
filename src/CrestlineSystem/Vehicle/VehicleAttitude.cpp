/*
 * Turns the van by pedal or booster and then steadies it. Steer lets an active turbo or glide
 * booster set the rotation directly; otherwise the pedals lead to Rotate, which adds torque shaped
 * by how long the pedal has been held and how far the van is tilted. Aid follows in the same step
 * and works on the resulting speeds. FlipShare serves both: it strengthens turning back in
 * RotateInAir and weakens turning on in Aid. Angles are in degrees, and direction 1 is the way the
 * gas pedal turns the van in the air.
 */
#include "CrestlineSystem/Vehicle/VehicleAttitude.h"

#include "Engine/Physics/Rigidbody.h"
#include "Engine/Scenes/SceneObject.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {
namespace {

using namespace Engine;

constexpr float maxAngularVelocity = 80;
constexpr float oneWheelGroundRotationMultiplier = 0.2f;
constexpr float minGroundDistance = 2;

float TiltOf(const Rigidbody& body) { return WrapAngle(body.Rotation()); }

/// Whether the van turns, or would turn, further away from level.
bool IsTurningAway(float tilt, float turn) { return tilt >= 0 ? turn > 0 : turn < 0; }

/// It lies on its roof or its nose: turning would only grind it along the ground.
bool HasFallenOver(const Rigidbody& body, int direction, float groundDistance) {
    constexpr float backwardAngleThreshold = 0.7f, forwardAngleThreshold = 0.9f;
    // Compared with a quaternion's z, the sine of half the angle: 0.7 is about 89 degrees and 0.9
    // about 128. The direction of the push picks the threshold, not the side to which the van
    // leans.
    const float threshold = direction > 0 ? backwardAngleThreshold : forwardAngleThreshold;
    return std::abs(body.Object().Rotation().z) > threshold && groundDistance < minGroundDistance;
}

}  // namespace

// Both boosters share one glide angle, so the last call for either sets it.
void VehicleAttitude::SetTurboBoosterActive(bool isActive, float glideAngle) {
    _isTurboBoosterActive = isActive;
    _glideAngle = glideAngle;
}

void VehicleAttitude::SetGlideBooterActive(bool isActive, float glideAngle) {
    _isGlideBoosterActive = isActive;
    _glideAngle = glideAngle;
}

void VehicleAttitude::Reset() {
    isMonsterActive = _isSoftLandingActive = false;
    _previousRotationDirection = _fallenDirection = 0;
    _rotationElapsedTime = 0;
}

float VehicleAttitude::FlipShare(float tilt) const {
    constexpr float fullAngle = 90;
    if (std::abs(tilt) <= airFlipResistanceStartAngle) return 0;
    // From a start angle of 50, a tilt of 70 gives 0.5, -80 gives 0.75, and 90 or more gives 1.
    return Clamp01((std::abs(tilt) - airFlipResistanceStartAngle) / (fullAngle - airFlipResistanceStartAngle));
}

// ------------------------------------------------------------- turning

void VehicleAttitude::Steer(Rigidbody& body, const Situation& situation) {
    if (!situation.IsAirborne()) _fallenDirection = 0;
    if (situation.IsAirborne() && (_isTurboBoosterActive || _isGlideBoosterActive)) {
        const float mostTurn = maxAngularVelocity * Time().fixedStep;
        // Wrapped to take the shorter way round: from 170 to -170 is a turn of 20, not of -340.
        // With a step of 0.02 s at most 1.6 degrees of it are made.
        const float missing = WrapAngle(_glideAngle - body.Rotation());
        body.RotateTo(body.Rotation() + std::clamp(missing, -mostTurn, mostTurn));
    } else if (!situation.isAccelerating && !situation.isBraking) {
        _previousRotationDirection = 0;
        _rotationElapsedTime = 0;
    } else if (situation.IsAirborne()) {
        RotateInAir(body, situation);
    } else if (situation.isFrontGrounded != situation.isBackGrounded) {
        // Gas with only the back wheel down gives -1, brake with only the front down gives 1.
        // Other pairings give 0: Rotate then adds no torque, but still limits the spin.
        const int direction = situation.isBackGrounded && situation.isAccelerating ? -1 : situation.isFrontGrounded && situation.isBraking ? 1 : 0;
        Rotate(body, direction, isMonsterActive ? monsterGroundRotationMultiplier : oneWheelGroundRotationMultiplier);
    }
}

void VehicleAttitude::RotateInAir(Rigidbody& body, const Situation& situation) {
    const int direction = situation.isAccelerating ? 1 : -1;
    // The block outlasts the fallen pose: near the ground it stays although the van has tipped
    // back a little, until there is a distance of 2 or a wheel touches down. The opposite pedal
    // still works.
    if (HasFallenOver(body, direction, situation.groundDistance)) _fallenDirection = direction;
    else if (situation.groundDistance >= minGroundDistance) _fallenDirection = 0;
    if (direction == _fallenDirection) return;
    const float tilt = TiltOf(body);
    float multiplier = isMonsterActive ? monsterAirRotationMultiplier : 1;
    // At a recovery boost of 2.5 and a tilt of 70, turning back is 1 + 1.5 * 0.5 = 1.75 times as
    // strong.
    if (!IsTurningAway(tilt, static_cast<float>(direction))) multiplier *= 1 + (airFlipRecoveryBoost - 1) * FlipShare(tilt);
    const float scale = Time().scale;
    if (scale > 0 && scale < 1) multiplier *= slowMotionAirRotationBoost;
    Rotate(body, direction, multiplier);
}

void VehicleAttitude::Rotate(Rigidbody& body, int direction, float multiplier) {
    // Hold time counts for one direction only, so changing pedals starts the force curve from its
    // beginning.
    if (direction != _previousRotationDirection) _rotationElapsedTime = 0;
    _previousRotationDirection = direction;
    _rotationElapsedTime += Time().fixedStep;

    const float scale = Time().scale;
    const float unscaledStep = Time().fixedStep / scale;  // slow motion takes shorter steps, but as many a real second
    const float byTime = rotationForceCurve.Evaluate(Clamp01(_rotationElapsedTime / rotationForceCurveDuration));
    const float byTilt = rotationAngleCurve.Evaluate(std::abs(TiltOf(body)));
    const float limit = maxAngularVelocity * (scale < 1 ? slowMotionAirRotationBoost : 1);
    // The limit holds for the speed that the van has, not for what this push adds: a strong push turns it faster.
    body.SetAngularVelocity(std::clamp(body.AngularVelocity(), -limit, limit));
    body.AddTorque(rotationForceMultiplier * unscaledStep * byTilt * byTime * rotationForce * static_cast<float>(direction) * multiplier);
}

// ------------------------------------------------------------- aids

void VehicleAttitude::Aid(Rigidbody& body, const Situation& situation) {
    constexpr float heightLimit = 6, heightLimitStrength = 700;
    const float tilt = TiltOf(body);
    if (isAirFlipResistanceEnabled && situation.IsAirborne() && IsTurningAway(tilt, body.AngularVelocity())) {
        // Works anew in every step: at a tilt of 70 the spin is halved each time, and from 90 on
        // it is stopped outright.
        if (const float share = FlipShare(tilt); share > 0) body.SetAngularVelocity((1 - share) * body.AngularVelocity());
    }
    const bool isSteered = situation.isAccelerating || situation.isBraking || _isTurboBoosterActive || _isGlideBoosterActive;
    // The exponential makes the decay the same per second whatever the step length. A calming of 2
    // with a step of 0.02 s keeps about 96 percent of the spin, and 0 keeps it all.
    if (situation.IsAirborne() && !isSteered && FlipShare(tilt) == 0) body.SetAngularVelocity(body.AngularVelocity() * std::exp(-calming * Time().fixedStep));
    // Pushes down only while the van still rises, so the ceiling doesn't make a fall faster.
    if (situation.groundDistance > heightLimit && body.Velocity().y > 0) body.AddForce({0, -heightLimitStrength});
    if (_isSoftLandingActive) LandSoftly(body, situation);
}

void VehicleAttitude::LandSoftly(Rigidbody& body, const Situation& situation) {
    constexpr float softLandingHeight = 6;
    constexpr Vector2 softLandingMax{8, -5}, dampFactor{0.99f, 0.9f};
    if (situation.groundDistance < softLandingHeight) {
        auto velocity = body.Velocity();
        // Damped once a step and only beyond the limit: a fall of -10 becomes -9, then -8.1, and
        // is left alone from -5 on.
        if (velocity.y < softLandingMax.y) velocity.y *= dampFactor.y;
        if (velocity.x > softLandingMax.x) velocity.x *= dampFactor.x;
        body.SetVelocity(velocity);
    }
    if (!situation.IsAirborne()) {
        // Cleared before the event, so a handler may switch the soft landing on again.
        _isSoftLandingActive = false;
        onSoftLanded.Raise();
    }
}

}  // namespace Larkspur::CrestlineSystem
