/*
 * Acts only when started or ended, so it needs no physics steps of its own; one flag tells whether
 * the ice is on.
 */
#pragma once
#include "CrestlineSystem/Vehicle/Vehicle.h"
#include "Engine/Audio/AudioSource.h"

namespace Larkspur::CrestlineSystem {

/// Freezes the parcels to the roof.
class StackFreeze : public Engine::Component, public IVehicleBooster {
public:
    Engine::Ref<Vehicle> vehicle;
    Engine::Ref<Engine::AudioSource> audioPlayer;
    Engine::Asset<Engine::Sound> startSound, finishSound;
    DESCRIBE(StackFreeze, vehicle, audioPlayer, startSound, finishSound)

    Shared::BoosterType BoosterType() const override { return Shared::BoosterType::StackFreeze; }
    bool IsActive() const override { return _isActive; }
    // Leaves it to the launcher to end the ice when its duration is over.
    bool HasInternalDeactivation() const override { return false; }
    // Ends running ice in the ordinary way, finish sound included.
    void Reset() override { Deactivate(); }
    void Activate(float boosterPowerPercentage) override;
    void Deactivate() override;

private:
    bool _isActive = false;
};

}  // namespace Larkspur::CrestlineSystem
