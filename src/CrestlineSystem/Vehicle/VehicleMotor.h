#pragma once
// Turns the two pedals into the wheels' motors, once a physics step. Negative motor speeds drive forwards.
#include "CrestlineSystem/Vehicle/VehicleWheels.h"

namespace Larkspur::CrestlineSystem {

class VehicleMotor {
public:
    float motorSpeedMultiplier = 1;
    float accelerationSeconds = 1;  // the share of the missing speed that the motor takes up in a second
    Engine::Curve decelerationCurve = Engine::Curve::EaseInOut(0, 1, 1, 0);  // of the speed behind the finish line
    float rollingDamping = 1, engineBraking = 1;  // of the wheels' turning, with a foot on a pedal and without
    Engine::Curve engineClimb = Engine::Curve::Line(0, 90, 1, 90);  // from the first engine to the best: the slope on which it only crawls, in degrees
    Engine::Curve tyreClimb = Engine::Curve::Line(0, 90, 1, 90);    // and of the tyres; the van needs both
    DESCRIBE(VehicleMotor, motorSpeedMultiplier, accelerationSeconds, decelerationCurve, rollingDamping, engineBraking, engineClimb, tyreClimb)

    bool isAccelerating = false;  // the gas pedal is down
    bool isBraking = false;       // the brake pedal is down
    float motorSpeed = 0;         // degrees a second; from the engine's level
    float steepestClimb = 90;     // degrees; from the levels of engine and tyres

    void Drive(Engine::Rigidbody& body, VehicleWheels& wheels);
    /// Brings the van to a stand behind the finish, whatever the pedals do, until Reset.
    void SetRunComplete(const Engine::Rigidbody& body);
    /// Releases the pedals and lets the wheels roll.
    void Reset(VehicleWheels& wheels);

    /// What the driver and the engine do at this moment, for the sound of it.
    struct Noise {
        bool isAccelerating = false, isBraking = false;
        float speed = 0;
        float strain = 0;  // how far a climb holds the engine back: 0 not at all, near 1 it only crawls
    };
    const Noise& GetNoise() const { return _noise; }

private:
    void StopRun(Engine::Rigidbody& body, VehicleWheels& wheels);
    float HeldSpeed(float climb) const;
    void Accelerate(VehicleWheels& wheels) const;
    void Reverse(VehicleWheels& wheels) const;
    void Approach(Engine::WheelJoint& joint, float fromSpeed, float direction) const;

    Noise _noise;
    bool _isStopping = false;
    float _initialVelocityX = 0, _timeToStop = 0, _currentStopTime = 0, _currentPopupTime = 0;
};

}  // namespace Larkspur::CrestlineSystem
