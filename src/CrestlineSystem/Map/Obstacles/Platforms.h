#pragma once
// Platforms to drive on: a fixed one, one that hangs from a rope and gives way, and one that swings to and fro.
#include "CrestlineSystem/Map/Obstacles/ProceduralPlatform.h"
#include "Engine/Graphics/LineRenderer.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::CrestlineSystem {

class BasicPlatform : public ObstacleOf<Shared::BasicPlatformData> {
public:
    Engine::Ref<ProceduralPlatform> platform;
    DESCRIBE(BasicPlatform, platform)

protected:
    void Generate() override;
    float CalculateCameraBoundsWidth() const override { return Record().width / 2; }
    void OnActiveChanged(bool isActive) override { platform->Object().SetActive(isActive); }
};

/// The template holds the platform by a joint that turns about the sky anchor.
class HangingPlatform : public ObstacleOf<Shared::HangingPlatformData> {
public:
    Engine::Ref<Engine::SceneObject> skyAnchor;
    Engine::Ref<Engine::LineRenderer> rope;
    Engine::Ref<Engine::SceneObject> ring;  // on the platform, where the rope ends
    Engine::Ref<ProceduralPlatform> platform;
    DESCRIBE(HangingPlatform, skyAnchor, rope, ring, platform)

    /// Brings it to rest where it hung at first.
    void ReSetup() override;
    void ManagedUpdate() override;

protected:
    void Generate() override;
    void Cleanup() override { platform->ResetCarInteraction(); }
    float CalculateCameraBoundsWidth() const override { return Record().width; }
};

/// Hangs from two ropes of the same length, so it stays level. It moves by its velocity, so that it carries along what stands on it.
class SwingingPlatform : public ObstacleOf<Shared::SwingingPlatformData>, public Shared::IFixedUpdatable {
public:
    Engine::Ref<ProceduralPlatform> platform;
    Engine::Ref<Engine::LineRenderer> leftRope, rightRope;
    DESCRIBE(SwingingPlatform, platform, leftRope, rightRope)

    Shared::UpdatableCollection GetAllUpdatables() override { return {{this}, {}, {this}}; }
    void ManagedUpdate() override;
    int FixedUpdateInterval() const override { return 1; }
    void ManagedFixedUpdate() override;

protected:
    void Generate() override;
    float CalculateCameraBoundsWidth() const override { return Record().width; }

private:
    /// Where the platform is at the present time, in the obstacle's space.
    Engine::Vector3 SwingPosition() const;
    float _currentTime = 0;  // runs on over restarts
};

}  // namespace Larkspur::CrestlineSystem
