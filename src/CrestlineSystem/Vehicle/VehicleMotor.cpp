#include "CrestlineSystem/Vehicle/VehicleMotor.h"

#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {
namespace {

using namespace Engine;

constexpr float forwardsDirection = -1, backwardsDirection = 1;
constexpr float motorTorque = 800;
constexpr float autoCoastThreshold = 0.1f;  // this close to the engine's speed the gas only lets the van roll
constexpr float brakeThreshold = 0.5f;      // the brake pedal reverses at this forward speed or below it

void Coast(VehicleWheels& wheels) {
    for (auto* joint : wheels.Joints()) joint->SetMotorOn(false);
}

void Brake(VehicleWheels& wheels) {
    for (auto* joint : wheels.Joints()) {
        joint->SetMotor({0, joint->Motor().strength});
        joint->SetMotorOn(true);
    }
}

}  // namespace

void VehicleMotor::Drive(Rigidbody& body, VehicleWheels& wheels) {
    constexpr float hill = 5;
    const float climb = wheels.back.IsGrounded() && wheels.front.IsGrounded() ? WrapAngle(body.Rotation()) : 0;  // of the road, in degrees
    const float forward = body.Velocity().x, rolling = forwardsDirection * wheels.back.joint->Speed(), heldSpeed = HeldSpeed(climb);
    const bool isReversing = isBraking && forward <= brakeThreshold;
    if (_isStopping) StopRun(body, wheels);
    else if (isBraking && (!isReversing || isAccelerating)) Brake(wheels);
    else if (isBraking) Reverse(wheels);
    else if (isAccelerating && rolling <= (1 - autoCoastThreshold) * heldSpeed) Accelerate(wheels);
    else if (!isAccelerating && rolling < 0 && climb > hill) Brake(wheels);  // or who pumps the gas gets up no hill with a weak engine
    else Coast(wheels);
    const bool isLeftAlone = !_isStopping && !isBraking && !isAccelerating;
    for (auto* wheel : wheels.Both()) wheel->Body().SetAngularDamping(isLeftAlone ? engineBraking : rollingDamping);

    _noise.isAccelerating = !_isStopping && (isAccelerating || isReversing);
    _noise.isBraking = !_isStopping && isBraking && !isReversing && (wheels.back.IsGrounded() || wheels.front.IsGrounded());
    _noise.speed = body.Velocity().Length();
    _noise.strain = _noise.isAccelerating && !isReversing ? 1 - heldSpeed / motorSpeed : 0;
}

/// Up to which speed the engine pulls. Weak ones labour uphill: the steeper the road, the slower the van, down to a crawl.
float VehicleMotor::HeldSpeed(float climb) const {
    constexpr float labours = 15;  // that many degrees before the slope that it masters it begins to get slower
    constexpr float crawl = 0.2f;
    return motorSpeed * std::max(crawl, Clamp01((steepestClimb - climb) / labours));
}

void VehicleMotor::Approach(WheelJoint& joint, float fromSpeed, float direction) const {
    const float target = direction * motorSpeed * motorSpeedMultiplier;
    joint.SetMotor({Lerp(fromSpeed, target, Clamp01(Time().fixedStep * accelerationSeconds)), motorTorque});
    joint.SetMotorOn(true);
}

// From the speed that the wheels have now: they pull instead of spinning.
void VehicleMotor::Accelerate(VehicleWheels& wheels) const {
    for (auto* joint : wheels.Joints()) Approach(*joint, joint->Speed(), forwardsDirection);
}

void VehicleMotor::Reverse(VehicleWheels& wheels) const {
    for (auto* joint : wheels.Joints()) Approach(*joint, joint->Motor().speed, backwardsDirection);
}

void VehicleMotor::SetRunComplete(const Rigidbody& body) {
    constexpr float stopDistance = 10;
    _isStopping = true;
    _currentPopupTime = 0;
    _initialVelocityX = body.Velocity().x;
    _timeToStop = _currentStopTime = _initialVelocityX > brakeThreshold ? stopDistance / _initialVelocityX : 0;
}

void VehicleMotor::StopRun(Rigidbody& body, VehicleWheels& wheels) {
    constexpr float longestStop = 3;        // seconds, after which it simply brakes
    constexpr float brakeLightsSpeed = 3;
    if (_currentPopupTime > longestStop || _timeToStop <= 0) return Brake(wheels);  // without speed there is nothing to shape
    const float left = _currentStopTime / _timeToStop;
    const float speed = left >= 0 ? decelerationCurve.Evaluate(1 - left) * _initialVelocityX : 0;
    body.SetVelocity({speed, body.Velocity().y});
    if (speed > brakeLightsSpeed) Brake(wheels);
    else Coast(wheels);
    _currentStopTime -= Time().fixedStep;
    _currentPopupTime += Time().fixedStep;
}

// The torque stays: the brake works with what the motors have.
void VehicleMotor::Reset(VehicleWheels& wheels) {
    isAccelerating = isBraking = _isStopping = false;
    _noise = {};
    for (auto* joint : wheels.Joints()) joint->SetMotor({0, motorTorque});
    Coast(wheels);
}

}  // namespace Larkspur::CrestlineSystem
