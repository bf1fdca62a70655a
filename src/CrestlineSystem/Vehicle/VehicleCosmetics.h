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
    Renderer frontWheelSpriteRenderer, backWheelSpriteRenderer, brambleHeadSpriteRenderer;
    Engine::Ref<Engine::SceneObject> trailContainer;
    DESCRIBE(VehicleCosmeticsApplicator, skinSpriteRenderer, hoodSpriteRenderer, engineBaySpriteRenderer, topperSpriteRenderer, arialSpriteRenderer,
             frontWheelSpriteRenderer, backWheelSpriteRenderer, brambleHeadSpriteRenderer, trailContainer)

    /// What the configuration leaves out stays as it is.
    void ReplaceSkinHandler(const Shared::VehicleCosmeticData& config);

    /// The trail comes out while the gas pedal is down.
    void GasHandler() { _isAccelerating = true; }
    void ReleaseGasHandler() { _isAccelerating = false; }
    void PauseParticles();
    void UnPauseParticles();

    int UpdateInterval() const override { return 5; }
    void ManagedUpdate() override;

private:
    Engine::Ref<Engine::ParticleSystem> _trail;
    bool _isAccelerating = false;
};

/// Lets what stands on the rack lag behind the van, like a thing on a spring.
class TopperSwing : public Engine::Component {
public:
    float stiffness = 140, damping = 7, lag = 9;  // degrees for each unit of speed that changes
    float mostDegrees = 24;
    DESCRIBE(TopperSwing, stiffness, damping, lag, mostDegrees)
    void OnUpdate() override;

private:
    Engine::Vector3 _lastPosition;
    float _lastSpeed = 0, _angle = 0, _turning = 0;
};

}  // namespace Larkspur::CrestlineSystem
