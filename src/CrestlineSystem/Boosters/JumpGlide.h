#pragma once
#include "CrestlineSystem/Boosters/BoosterProp.h"
#include "CrestlineSystem/Vehicle/Vehicle.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Graphics/LineRenderer.h"

namespace Larkspur::CrestlineSystem {

/// Throws the van up with a spring, then lets it sink on a parachute, under a gravity of its own.
class JumpGlide : public Engine::Component, public IVehicleBooster, public Shared::IFixedUpdatable {
public:
    Engine::Ref<Vehicle> vehicle;
    float glideAngle = 15;
    BoosterProp spring, parachute;
    Engine::Ref<Engine::SceneObject> canopy;
    std::vector<Engine::Ref<Engine::LineRenderer>> ropes;  // from the canopy down to the rack
    Engine::Ref<Engine::AudioSource> audioPlayer;
    Engine::Asset<Engine::Sound> springSound, parachuteSound;
    DESCRIBE(JumpGlide, vehicle, glideAngle, spring, parachute, canopy, ropes, audioPlayer, springSound, parachuteSound)

    Shared::BoosterType BoosterType() const override { return Shared::BoosterType::JumpGlide; }
    bool IsActive() const override { return _isActive; }
    bool HasInternalDeactivation() const override { return false; }
    void Reset() override;
    void Activate(float boosterPowerPercentage) override;
    void Deactivate() override;

    int FixedUpdateInterval() const override { return 1; }
    void ManagedFixedUpdate() override;
    void OnDestroyed() override { RestoreGravity(); }

private:
    static constexpr float jumpTime = 0.5f;
    void StartGliding();
    void HoldGravity();
    void OpenParachute();
    void Land();
    void RestoreGravity();

    Engine::Vector2 _jumpForce;
    float _elapsed = 0;  // since the start
    bool _isActive = false, _isGliding = false, _hasSunk = false;
    std::optional<Engine::Vector2> _earthGravity;  // while the glide's own is in force
};

}  // namespace Larkspur::CrestlineSystem
