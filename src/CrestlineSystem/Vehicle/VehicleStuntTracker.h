#pragma once
// Judges every jump: how long, how many flips, how well landed.
#include "Engine/Basics/Describe.h"
#include "Engine/Basics/Event.h"
#include "Shared/Simulation/StuntLanding.h"

namespace Larkspur::CrestlineSystem {

class VehicleStuntTracker {
public:
    float minAirtime = 0.6f;            // seconds of the shortest jump that counts as a stunt
    float perfectLandingWindow = 0.1f;  // seconds between the first wheel's touch and the second's
    float perfectLandingMaxTilt = 15;
    float crashLandingMinTilt = 90;
    float highAirHeight = 2;            // above the ground; reaching it is announced once a jump
    DESCRIBE(VehicleStuntTracker, minAirtime, perfectLandingWindow, perfectLandingMaxTilt, crashLandingMinTilt, highAirHeight)

    Engine::Event<> onAirborne;
    Engine::Event<> onHighAir;
    Engine::Event<const Shared::StuntLanding&> onLanded;

    /// Once a physics step. The rotation counts whole turns or not, as it likes; without `canTrack` a jump is forgotten.
    void Track(bool isFrontGrounded, bool isBackGrounded, float rotation, float airHeight, float deltaTime, bool canTrack);
    void Reset();

private:
    enum class State { Grounded, Airborne, Landing };
    void TrackLanding(bool isFrontGrounded, bool isBackGrounded, float deltaTime);
    void CompleteLanding(bool areBothWheelsInWindow);

    State _state = State::Grounded;
    float _airtime = 0, _accumulatedRotation = 0, _lastRotation = 0, _landingElapsed = 0, _landingTilt = 0;
    bool _hasReachedHighAir = false;
};

}  // namespace Larkspur::CrestlineSystem
