#pragma once
#include "CrestlineSystem/Boosters/BoosterProp.h"
#include "CrestlineSystem/Vehicle/Vehicle.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Graphics/ParticleSystem.h"

namespace Larkspur::CrestlineSystem {

/// Pushes the van up and ahead, then helps it down softly.
class TurboBoost : public Engine::Component, public IVehicleBooster, public Shared::IFixedUpdatable {
public:
    Engine::Ref<Vehicle> vehicle;
    float glideAngle = 15;
    BoosterProp flame;
    Engine::Ref<Engine::ParticleSystem> particles;  // what the flame throws out
    Engine::Ref<Engine::AudioSource> audioPlayer;  // its clip roars as long as the booster runs
    Engine::Asset<Engine::Sound> startSound, finishSound;
    DESCRIBE(TurboBoost, vehicle, glideAngle, flame, particles, audioPlayer, startSound, finishSound)

    Shared::BoosterType BoosterType() const override { return Shared::BoosterType::TurboBoost; }
    bool IsActive() const override { return _isActive; }
    bool HasInternalDeactivation() const override { return false; }
    void Reset() override;
    void Activate(float boosterPowerPercentage) override;
    void Deactivate() override;

    int FixedUpdateInterval() const override { return 1; }
    void ManagedFixedUpdate() override;
    void OnEnabled() override;

private:
    void OnSoftLanded();

    Engine::Vector2 _force;
    bool _isActive = false, _isSoftLanding = false;
};

}  // namespace Larkspur::CrestlineSystem
