#include "CrestlineSystem/Boosters/MonsterMini.h"

#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {
namespace {

constexpr float normalWheelScale = 0.5f, monsterWheelScale = 1;

}  // namespace

using namespace Engine;

void MonsterMini::OnStart() {
    vehicle->attitude.monsterAirRotationMultiplier = airRotationMultiplier;
    vehicle->attitude.monsterGroundRotationMultiplier = groundRotationMultiplier;
}

void MonsterMini::Activate(float) {
    auto& wheels = vehicle->wheels;
    _normal = {vehicle->motor.motorSpeed, wheels.Friction(), wheels.back.Body().Mass(), wheels.back.joint->Suspension()};
    vehicle->attitude.isMonsterActive = true;
    vehicle->motor.motorSpeed *= 1 - monsterSpeedDecreasePercentage;
    wheels.SetFriction(_normal->friction * (1 + gripIncreasePercentage));
    auto suspension = _normal->suspension;
    suspension.frequency *= 1 + suspensionFrequencyIncreasePercentage;
    suspension.dampingRatio *= 1 + suspensionDampingIncreasePercentage;
    wheels.SetSuspension(suspension);
    for (auto* wheel : wheels.Both()) wheel->Body().SetMass(extendWheelMass);
    StartScaling(State::Inflating);
}

void MonsterMini::StartScaling(State state) {
    _state = state;
    _startScale = vehicle->wheels.front.collider->Object().LocalScale().x;
    _lerpTime = 0;
}

void MonsterMini::SetWheelScale(float scale) {
    for (auto* wheel : vehicle->wheels.Both()) wheel->collider->Object().SetLocalScale({scale, scale, 1});
}

bool MonsterMini::ScaleWheels(float seconds, float target) {
    _lerpTime += Time().fixedStep;
    SetWheelScale(Lerp(_startScale, target, Clamp01(_lerpTime / seconds)));
    return _lerpTime >= seconds;
}

void MonsterMini::ManagedFixedUpdate() {
    auto& wheels = vehicle->wheels;
    if (_state == State::Inflating && ScaleWheels(inflateTime, monsterWheelScale)) {
        _state = State::Driving;
        wheels.ExtendHydraulics();
    } else if (_state == State::Retracting && std::max(wheels.back.ExtendPercentage(), wheels.front.ExtendPercentage()) < maxExtendThreshold) {
        wheels.EnableHydraulics(false);
        StartScaling(State::Deflating);
    } else if (_state == State::Deflating && ScaleWheels(deflateTime, normalWheelScale)) {
        RestoreVan();
    }
}

void MonsterMini::Deactivate() {
    _state = State::Retracting;
    vehicle->wheels.RetractHydraulics(false);
}

void MonsterMini::Reset() {
    SetWheelScale(normalWheelScale);
    vehicle->wheels.RetractHydraulics(true);
    RestoreVan();
}

void MonsterMini::RestoreVan() {
    _state = State::Off;
    vehicle->attitude.isMonsterActive = false;
    if (!_normal) return;
    auto& wheels = vehicle->wheels;
    vehicle->motor.motorSpeed = _normal->motorSpeed;
    wheels.SetFriction(_normal->friction);
    wheels.SetSuspension(_normal->suspension);
    for (auto* wheel : wheels.Both()) wheel->Body().SetMass(_normal->wheelMass);
    _normal.reset();
}

}  // namespace Larkspur::CrestlineSystem
