#pragma once
// What the player has chosen for the van to wear, and the trail that it leaves behind.
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Shared/Simulation/VehicleConfigData.h"
#include "Shared/Updates/Updatables.h"

namespace Larkspur::CrestlineSystem {

class VehicleCosmeticsApplicator : public Engine::Component, public Shared::IFrameUpdatable {
public:
    using Renderer = Engine::Ref<Engine::SpriteRenderer>;
    Renderer skinSpriteRenderer, hoodSpriteRenderer, engineBaySpriteRenderer;
    Renderer topperSpriteRenderer, arialSpriteRenderer;  // the topper and the stem that it stands on
    Renderer frontWheelSpriteRenderer, backWheelSpriteRenderer, cabinSpriteRenderer, brambleHeadSpriteRenderer;
    Engine::Ref<Engine::SceneObject> trailContainer;
    Engine::Ref<Engine::ParticleSystem> highSpeedParticle;
    DESCRIBE(VehicleCosmeticsApplicator, skinSpriteRenderer, hoodSpriteRenderer, engineBaySpriteRenderer, topperSpriteRenderer, arialSpriteRenderer,
             frontWheelSpriteRenderer, backWheelSpriteRenderer, cabinSpriteRenderer, brambleHeadSpriteRenderer, trailContainer, highSpeedParticle)

    /// What the configuration leaves out stays as it is.
    void ReplaceSkinHandler(const Shared::VehicleCosmeticData& config);

    /// The trail comes out while the gas pedal is down.
    void GasHandler() { Accelerate(true); }
    void ReleaseGasHandler() { Accelerate(false); }
    /// Air that rushes by.
    void ToggleHighSpeedParticle(bool play) { highSpeedParticle->isEmitting = play; }
    void PauseParticles();
    void UnPauseParticles();

    int UpdateInterval() const override { return 5; }
    void ManagedUpdate() override;

private:
    void Accelerate(bool isAccelerating);

    Engine::Ref<Engine::ParticleSystem> _trail;
    bool _isAccelerating = false;
};

}  // namespace Larkspur::CrestlineSystem
