#pragma once
#include "CrestlineSystem/Vehicle/Vehicle.h"
#include "Engine/Audio/AudioSource.h"

namespace Larkspur::CrestlineSystem {

/// Blows up the wheels to twice their size, then lifts the van on hydraulic legs.
class MonsterMini : public Engine::Component, public IVehicleBooster, public Shared::IFixedUpdatable {
public:
    Engine::Ref<Vehicle> vehicle;
    float extendWheelMass = 8;
    float monsterSpeedDecreasePercentage = 0.5f;  // of the motor: wheels of twice the size drive twice as fast
    float gripIncreasePercentage = 0.5f;
    float suspensionFrequencyIncreasePercentage = 0.2f, suspensionDampingIncreasePercentage = 0.2f;
    float maxExtendThreshold = 0.05f;             // the legs count as in when less than this share of them is out
    float inflateTime = 0.5f, deflateTime = 0.25f;
    float airRotationMultiplier = 0.5f, groundRotationMultiplier = 4;
    Engine::Asset<Engine::Sprite> monsterWheelHd;
    Engine::Ref<Engine::AudioSource> audioPlayer;
    Engine::Asset<Engine::Sound> startSound, finishSound;
    DESCRIBE(MonsterMini, vehicle, monsterWheelHd, audioPlayer, startSound, finishSound, extendWheelMass, monsterSpeedDecreasePercentage, gripIncreasePercentage, suspensionFrequencyIncreasePercentage,
             suspensionDampingIncreasePercentage, maxExtendThreshold, inflateTime, deflateTime, airRotationMultiplier, groundRotationMultiplier)

    Shared::BoosterType BoosterType() const override { return Shared::BoosterType::MonsterMini; }
    bool IsActive() const override { return _state != State::Off; }
    bool HasInternalDeactivation() const override { return _state != State::Inflating && _state != State::Driving; }
    void Reset() override;
    void Activate(float boosterPowerPercentage) override;
    void Deactivate() override;

    int FixedUpdateInterval() const override { return 1; }
    void ManagedFixedUpdate() override;
    void OnStart() override;

private:
    enum class State { Off, Inflating, Driving, Retracting, Deflating };
    void StartScaling(State state);
    /// True once the wheels have their new size.
    bool ScaleWheels(float seconds, float target);
    void SetWheelScale(float scale);
    void SetWheelMass(float mass);
    void RestoreVan();
    void DressWheels(const Engine::Asset<Engine::Sprite>& wheel, bool isInfront);

    State _state = State::Off;
    float _startScale = 0, _lerpTime = 0;
    float _wheelMass = 0;  // as authored
    Engine::Asset<Engine::Sprite> _equippedWheel;
};

}  // namespace Larkspur::CrestlineSystem
