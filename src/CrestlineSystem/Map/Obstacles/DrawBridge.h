#pragma once
// Two leaves on hinges that rock up and down for ever, pulled by chains from two towers.
#include "CrestlineSystem/Map/Obstacles/Obstacle.h"
#include "Engine/Graphics/LineRenderer.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::CrestlineSystem {

class DrawBridge : public ObstacleOf<Shared::DrawBridgeData>, public Shared::IFixedUpdatable {
public:
    /// One half. Its hinge is a kinematic body; the collider on it reaches towards the middle.
    struct Leaf {
        Engine::Ref<Engine::Rigidbody> anchorBase;
        Engine::Ref<Engine::BoxCollider> platform;
        Engine::Ref<Engine::SpriteRenderer> picture;  // on the hinge
        Engine::Ref<Engine::SceneObject> tower, cog;
        Engine::Ref<Engine::LineRenderer> chain;
        float maximumRotation = 30;
        bool isThere = true;  // a bridge may have one leaf only
        DESCRIBE(Leaf, anchorBase, platform, picture, tower, cog, chain, maximumRotation, isThere)

        bool isMovingUp = false;
    };
    Leaf left, right;
    Engine::Ref<Engine::SceneObject> drawBridgeTransform;  // carries everything
    DESCRIBE(DrawBridge, left, right, drawBridgeTransform)

    Shared::UpdatableCollection GetAllUpdatables() override { return {{this}, {}, {this}}; }
    void ManagedUpdate() override;
    int FixedUpdateInterval() const override { return 1; }
    void ManagedFixedUpdate() override;

protected:
    void Generate() override;
    float CalculateCameraBoundsWidth() const override { return Record().leftWidth + Record().rightWidth; }
    void OnActiveChanged(bool isActive) override { drawBridgeTransform->SetActive(isActive); }

private:
    static constexpr Engine::Vector2 drawnLeaf{1.89f, 0.42f};  // from the hinge to the far edge, and how thick it is there
    void UpdateChain(const Leaf& leaf, float width, float side) const;
};

}  // namespace Larkspur::CrestlineSystem
