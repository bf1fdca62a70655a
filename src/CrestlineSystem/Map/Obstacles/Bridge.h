#pragma once
// A rope bridge: planks, each a body of its own, that hang between two fixed ends. One that gives way lets each plank fall a moment
// after something has touched it.
#include "CrestlineSystem/Map/Obstacles/Obstacle.h"
#include "Engine/Basics/Event.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/ContactListener.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::CrestlineSystem {

/// One plank. Its bridge calls it.
class BridgeSegment : public Engine::Component, public Engine::ContactListener {
public:
    int SegmentNumber = 0;
    float TimeTillCollapseInSeconds = 0.5f;
    Engine::Event<BridgeSegment&> onCollapsing;  // once

    void ManagedUpdate();
    void OnCollisionEnter(Engine::Collider& other) override;

private:
    float _currentTimeTillCollapse = 0;
    bool _isCollapsing = false;
};

class Bridge : public ObstacleOf<Shared::BridgeFields> {
public:
    Engine::Ref<Engine::SceneObject> segmentParent;           // the planks hang below it
    Engine::Ref<Engine::SceneObject> fallingSegmentContainer;
    DESCRIBE(Bridge, segmentParent, fallingSegmentContainer)

    void ReSetup() override { Generate(); }
    void ManagedUpdate() override;

protected:
    void Generate() override;
    void Cleanup() override;
    float CalculateCameraBoundsWidth() const override { return std::abs(Record().end.x - Record().start.x); }
    float CentreX() const override { return Object().ToWorld((Record().start + Record().end) * 0.5f).x; }
    void OnActiveChanged(bool isActive) override { segmentParent->SetActive(isActive); }

private:
    BridgeSegment& CreateSegment(int number, Engine::SceneObject& parent);
    void CreateJoints();
    void DestroySegment(BridgeSegment& triggeredBridgeSegment);

    std::vector<Engine::Ref<BridgeSegment>> _bridgeSegments;  // the planks in their order
};

}  // namespace Larkspur::CrestlineSystem
