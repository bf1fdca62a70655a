/*
 * Steps each jump through three states: Grounded, Airborne, and Landing from the first wheel's
 * touch until both stand or the window has run out. Then onLanded gets the verdict. A bounce leads
 * from Landing back to Airborne with airtime and rotation kept, so it stays one jump.
 */
#include "CrestlineSystem/Vehicle/VehicleStuntTracker.h"

#include <cmath>

#include "Engine/Math/Vectors.h"

namespace Larkspur::CrestlineSystem {

void VehicleStuntTracker::Track(bool isFrontGrounded, bool isBackGrounded, float rotation, float airHeight, float deltaTime, bool canTrack) {
    if (!canTrack) return Reset();
    const bool isAnyGrounded = isFrontGrounded || isBackGrounded;
    switch (_state) {
        case State::Grounded:
            if (isAnyGrounded) break;
            // Clears the sums that the last landing left in place. It also sets Grounded, so the
            // new state has to follow it.
            Reset();
            _state = State::Airborne;
            _lastRotation = rotation;
            _hasReachedHighAir = false;
            onAirborne.Raise();
            break;
        case State::Airborne:
            // Wrapping each step lets the sum pass whole turns: from 350 to 10 adds 20, not -340.
            // A step must stay below half a turn, or it counts the other way round.
            _accumulatedRotation += Engine::WrapAngle(rotation - _lastRotation);
            _lastRotation = rotation;
            _airtime += deltaTime;
            if (!_hasReachedHighAir && airHeight >= highAirHeight) {
                _hasReachedHighAir = true;
                onHighAir.Raise();
            }
            if (isAnyGrounded) {
                _landingElapsed = 0;
                // The tilt of the first touch counts; after a bounce the next touch replaces it.
                _landingTilt = std::abs(Engine::WrapAngle(rotation));
                _state = State::Landing;
            }
            break;
        case State::Landing: TrackLanding(isFrontGrounded, isBackGrounded, deltaTime); break;
    }
}

void VehicleStuntTracker::TrackLanding(bool isFrontGrounded, bool isBackGrounded, float deltaTime) {
    _landingElapsed += deltaTime;
    const bool isInWindow = _landingElapsed <= perfectLandingWindow;
    // While one wheel touches, neither airtime nor rotation is added up. After a bounce the first
    // airborne step adds the turn made meanwhile, as _lastRotation has stayed.
    if (isFrontGrounded && isBackGrounded) CompleteLanding(isInWindow);
    else if (!isFrontGrounded && !isBackGrounded) _state = State::Airborne;  // it has bounced: the jump goes on
    else if (!isInWindow) CompleteLanding(false);
}

void VehicleStuntTracker::CompleteLanding(bool areBothWheelsInWindow) {
    const bool isCrashed = _landingTilt >= crashLandingMinTilt;
    const bool isStunt = _airtime >= minAirtime;
    // The cast drops an unfinished turn: 700 degrees are one flip.
    const int flips = isStunt && !isCrashed ? static_cast<int>(std::abs(_accumulatedRotation) / 360) : 0;
    const bool isPerfect = !isCrashed && isStunt && areBothWheelsInWindow && _landingTilt <= perfectLandingMaxTilt;
    const bool wasBackwards = _accumulatedRotation > 0;
    _state = State::Grounded;
    onLanded.Raise({_airtime, wasBackwards ? flips : 0, wasBackwards ? 0 : flips, _landingTilt, isStunt, isPerfect, isCrashed});
}

void VehicleStuntTracker::Reset() {
    _state = State::Grounded;
    _airtime = _accumulatedRotation = _landingElapsed = 0;
}

}  // namespace Larkspur::CrestlineSystem
