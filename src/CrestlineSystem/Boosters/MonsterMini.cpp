/*
 * Runs through inflating, driving, retracting and deflating in physics steps, and back to off.
 * Activate changes the wheels, the part factors and the van's attitude, and RestoreVan undoes this
 * with the mass noted in OnStart and the sprite noted at activation. Reset takes the short way
 * back from any state.
 */
#include "CrestlineSystem/Boosters/MonsterMini.h"

#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {
namespace {

constexpr float normalWheelScale = 0.5f, monsterWheelScale = 1;

}  // namespace

using namespace Engine;

void MonsterMini::OnStart() {
    _wheelMass = vehicle->wheels.back.Body().Mass();
    vehicle->attitude.monsterAirRotationMultiplier = airRotationMultiplier;
    vehicle->attitude.monsterGroundRotationMultiplier = groundRotationMultiplier;
}

void MonsterMini::Activate(float) {
    vehicle->attitude.isMonsterActive = true;
    // With the default fields the factors are 0.5, 1.5, 1.2 and 1.2.
    vehicle->SetPartFactors({1 - monsterSpeedDecreasePercentage, 1 + gripIncreasePercentage, 1 + suspensionFrequencyIncreasePercentage,
                             1 + suspensionDampingIncreasePercentage});
    SetWheelMass(extendWheelMass);
    // Must be read before the wheels are dressed, or the monster wheel would be put back at the
    // end.
    _equippedWheel = vehicle->wheels.front.picture->sprite;
    DressWheels(monsterWheelHd, true);
    audioPlayer->PlayOnce(startSound);
    StartScaling(State::Inflating);
}

void MonsterMini::SetWheelMass(float mass) {
    for (auto* wheel : vehicle->wheels.Both()) wheel->Body().SetMass(mass);
}

void MonsterMini::DressWheels(const Asset<Sprite>& wheel, bool isInfront) {
    for (auto* each : vehicle->wheels.Both()) each->picture->sprite = wheel;
    vehicle->wheels.SetWheelsInFront(isInfront);
}

void MonsterMini::StartScaling(State state) {
    _state = state;
    // Begins at the present size, since a booster ended while inflating has wheels only partly
    // grown.
    _startScale = vehicle->wheels.front.collider->Object().LocalScale().x;
    _lerpTime = 0;
}

void MonsterMini::SetWheelScale(float scale) {
    for (auto* wheel : vehicle->wheels.Both()) wheel->collider->Object().SetLocalScale({scale, scale, 1});
}

bool MonsterMini::ScaleWheels(float seconds, float target) {
    _lerpTime += Time().fixedStep;
    // From 0.5 to 1 in 0.5 seconds, the scale after 0.25 seconds is 0.75.
    SetWheelScale(Lerp(_startScale, target, Clamp01(_lerpTime / seconds)));
    return _lerpTime >= seconds;
}

void MonsterMini::ManagedFixedUpdate() {
    auto& wheels = vehicle->wheels;
    if (_state == State::Inflating && ScaleWheels(inflateTime, monsterWheelScale)) {
        _state = State::Driving;
        wheels.ExtendHydraulics();
    } else if (_state == State::Retracting && std::max(wheels.back.ExtendPercentage(), wheels.front.ExtendPercentage()) < maxExtendThreshold) {
        // The leg further out decides: at a threshold of 0.05, legs at 0.02 and 0.06 still wait.
        wheels.EnableHydraulics(false);
        StartScaling(State::Deflating);
    } else if (_state == State::Deflating && ScaleWheels(deflateTime, normalWheelScale)) {
        RestoreVan();
    }
}

// Only begins the end; the new state also keeps the launcher from calling this again.
void MonsterMini::Deactivate() {
    _state = State::Retracting;
    vehicle->wheels.RetractHydraulics(false);
    audioPlayer->PlayOnce(finishSound);
}

void MonsterMini::Reset() {
    SetWheelScale(normalWheelScale);
    vehicle->wheels.RetractHydraulics(true);
    RestoreVan();
}

void MonsterMini::RestoreVan() {
    // The launcher resets before the first start too, when no equipped sprite has been noted yet.
    if (_state == State::Off) return;
    _state = State::Off;
    DressWheels(_equippedWheel, false);
    vehicle->attitude.isMonsterActive = false;
    vehicle->SetPartFactors({});
    SetWheelMass(_wheelMass);
}

}  // namespace Larkspur::CrestlineSystem
