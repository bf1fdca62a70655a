#pragma once
// A fast take-off uphill floats: part of gravity is taken off the van and its parcels until they land.
#include "Engine/Basics/Describe.h"
#include "Engine/Math/Vectors.h"

namespace Larkspur::Engine {
class Rigidbody;
}

namespace Larkspur::CrestlineSystem {

class VehicleHangTime {
public:
    bool isEnabled = true;
    float minAirGravityScale = 0.6f;    // what is left of gravity after the strongest take-off
    float minLaunchSpeed = 6;           // from here on it floats at all
    float fullEffectLaunchSpeed = 14;
    float minLaunchClimbAngle = 8;
    DESCRIBE(VehicleHangTime, isEnabled, minAirGravityScale, minLaunchSpeed, fullEffectLaunchSpeed, minLaunchClimbAngle)

    void Launch(Engine::Vector2 velocity);
    void Land() { _liftRatio = 0; }
    /// The share of gravity that is taken off; 0 on the ground.
    float LiftRatio() const { return _liftRatio; }
    /// Lifts one body during the next physics step.
    void Lift(Engine::Rigidbody& body) const;

private:
    float _liftRatio = 0;
};

}  // namespace Larkspur::CrestlineSystem
