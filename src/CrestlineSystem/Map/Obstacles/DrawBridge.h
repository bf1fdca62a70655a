#pragma once
// Two leaves on hinges that rock up and down for ever.
#include "CrestlineSystem/Map/Obstacles/Obstacle.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::CrestlineSystem {

class DrawBridge : public ObstacleOf<Shared::DrawBridgeData>, public Shared::IFixedUpdatable {
public:
    /// One half. Its hinge is a kinematic body; the collider on it reaches towards the middle.
    struct Leaf {
        Engine::Ref<Engine::Rigidbody> anchorBase;
        Engine::Ref<Engine::BoxCollider> platform;
        float maximumRotation = 30;
        DESCRIBE(Leaf, anchorBase, platform, maximumRotation)

        bool isMovingUp = false;
    };
    Leaf left, right;
    Engine::Ref<Engine::SceneObject> drawBridgeTransform;  // carries both hinges
    DESCRIBE(DrawBridge, left, right, drawBridgeTransform)

    Shared::UpdatableCollection GetAllUpdatables() override { return {{this}, {}, {this}}; }
    void ManagedUpdate() override;
    int FixedUpdateInterval() const override { return 1; }
    void ManagedFixedUpdate() override;

protected:
    void Generate() override;
    float CalculateCameraBoundsWidth() const override { return Record().leftWidth + Record().rightWidth; }
    void OnActiveChanged(bool isActive) override { drawBridgeTransform->SetActive(isActive); }
};

}  // namespace Larkspur::CrestlineSystem
