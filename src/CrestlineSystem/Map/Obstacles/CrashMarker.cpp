/*
 * Moves a car by setting its pose frame by frame, as a sequence of states: it waits for the
 * camera, drives along the ground, flies, settles on its roof and stays there. The handler of the
 * current state decides when the next one begins, and Generate leads back to waiting from any of
 * them. Ground heights come from downward casts, and all positions are in world space.
 */
#include "CrestlineSystem/Map/Obstacles/CrashMarker.h"

#include "CrestlineSystem/Map/CameraView.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using Engine::DegreesToRadians;
using Engine::RadiansToDegrees;
using Engine::Vector2;

void CrashMarker::Generate() {
    _state = State::Waiting;
    _isArmed = false;
    crashCar->SetActive(false);
}

void CrashMarker::ManagedUpdate() {
    Obstacle::ManagedUpdate();
    const float seconds = Engine::Time().FrameTime();
    switch (_state) {
        case State::Waiting: return TryStart();
        case State::Driving: return Drive(seconds);
        case State::Airborne: return Fly(seconds);
        case State::Settling: return Settle(seconds);
        case State::Crashed: return;
    }
}

std::optional<float> CrashMarker::TryGetGround(float x) const {
    // The cast covers 50 above to 50 below the marker, not the car. Ground outside that range
    // counts as missing.
    constexpr float probeHeight = 50, probeRadius = 0.05f;  // a thin ray could slip through where two pieces of ground meet
    const auto hit = Engine::PhysicsWorld::Current().CastCircle({x, Object().Position().y + probeHeight}, probeRadius, {0, -1}, 2 * probeHeight,
                                                                Engine::LayerMask({"Road", "Obstacle"}));
    return hit ? std::optional(hit.point.y) : std::nullopt;
}

float CrashMarker::GetSlopeAngle(float x, float groundY) const {
    constexpr float ahead = 0.5f;
    const auto next = TryGetGround(x + ahead);
    return next ? std::atan2(*next - groundY, ahead) * RadiansToDegrees : 0;
}

void CrashMarker::TryStart() {
    const auto view = FindCameraView();
    if (!view) return;
    const float start = Object().Position().x + startOffset;
    // With the marker at x = 100 the start is 96, so the camera arms it while left of 90 and sets
    // it off on reaching 90. A camera that is already past after a reset therefore does not start
    // it.
    if (view->Centre() < start - triggerLead) {
        _isArmed = true;
        return;
    }
    const auto ground = _isArmed ? TryGetGround(start) : std::nullopt;
    if (!ground) return;
    _position = {start, *ground + rideHeight};
    _angle = GetSlopeAngle(start, *ground);
    _hasClimbed = false;
    _rampAngle = 0;
    _state = State::Driving;
    crashCar->SetActive(true);
    ApplyPose();
}

void CrashMarker::Drive(float seconds) {
    // The cosine keeps the speed along the slope at driveSpeed, rather than the speed in x.
    const float x = _position.x + driveSpeed * std::cos(_angle * DegreesToRadians) * seconds;
    const auto ground = TryGetGround(x), ahead = TryGetGround(x + 0.5f);
    if (!ground || !ahead) return Launch();
    // The probes are 0.5 apart, so doubling the difference gives the slope: a rise of 0.1 is 0.2,
    // or about 11 degrees.
    const float slope = (*ahead - *ground) * 2;
    // Tested before _angle changes, so the falling ground behind the crest does not tilt the
    // take-off. A flat top between the two limits is simply driven over.
    if (_hasClimbed && slope < crestSlope) return Launch();
    _angle = std::atan(slope) * RadiansToDegrees;
    if (slope > climbSlope) {
        _hasClimbed = true;
        _rampAngle = std::max(_rampAngle, _angle);
    }
    _position = {x, *ground + rideHeight};
    ApplyPose();
}

void CrashMarker::Launch() {
    // A steepest climb of 20 degrees launches at 20 even if the crest was flatter, and one of 50
    // is cut to 35. Without a climb, a downhill angle becomes 0.
    _angle = std::min(std::max(_rampAngle, _angle), maxLaunchAngle);
    _velocity = Vector2{driveSpeed, 0}.Rotated(_angle);
    _spin = 0;
    _state = State::Airborne;
}

void CrashMarker::Fly(float seconds) {
    _velocity.y += Engine::PhysicsWorld::Current().Gravity().y * airGravityScale * seconds;
    _position += _velocity * seconds;
    const float turn = std::min(spinSpeed * seconds, maxSpin - _spin);
    _spin += turn;
    _angle += turn;
    ApplyPose();
    // While it still rises, the ramp it has just left must not count as a landing.
    if (_velocity.y >= 0) return;

    constexpr float lost = 30;
    const auto ground = TryGetGround(_position.x);
    if (ground && *ground >= _position.y - roofHeight) {
        _position.y = *ground + roofHeight;
        _settleStartAngle = _angle;
        // The turn that is left until the roof lies along the slope: ground at 10 degrees and a
        // car at 150 leave 190 - 150 = 40.
        _settleTurn = Engine::WrapAngle(GetSlopeAngle(_position.x, *ground) + 180 - _angle);
        _settleElapsed = 0;
        _state = State::Settling;
    } else if (!ground && _position.y < Object().Position().y - lost) {
        crashCar->SetActive(false);
        _state = State::Crashed;
    }
}

void CrashMarker::Settle(float seconds) {
    _settleElapsed += seconds;
    // A duration of zero finishes at once instead of dividing by it. The cap makes the last share
    // exactly 1, which the comparison below relies on.
    const float share = settleDuration > 0 ? std::min(_settleElapsed / settleDuration, 1.0f) : 1;
    _angle = _settleStartAngle + _settleTurn * share;
    ApplyPose();
    if (share == 1) _state = State::Crashed;
}

void CrashMarker::ApplyPose() { crashCar->SetPose({_position, crashCar->Position().z}, Engine::Quaternion::AboutZ(_angle)); }

}  // namespace Larkspur::CrestlineSystem
