#pragma once
// A rope bridge: planks, each a body of its own, that hang between two fixed ends. One that gives way lets each plank fall a moment
// after something has touched it.
#include "CrestlineSystem/Map/Obstacles/Obstacle.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Basics/Event.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/ContactListener.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::CrestlineSystem {

/// One plank of the deck, which is drawn as a few narrow boards. Its bridge calls it.
class BridgeSegment : public Engine::Drawable, public Engine::ContactListener {
public:
    Engine::Asset<Engine::Sprite> sprite;
    int boardsInSprite = 1;
    float length = 1;  // as drawn
    int SegmentNumber = 0;
    float TimeTillCollapseInSeconds = 0.5f;
    Engine::Event<> onTouched;                   // by anything but the ground and other planks
    Engine::Event<BridgeSegment&> onCollapsing;  // once

    void ManagedUpdate();
    void OnCollisionEnter(Engine::Collider& other) override;
    void Draw(Engine::Painter& painter) override;

private:
    float _currentTimeTillCollapse = 0;
    bool _isCollapsing = false;
};

/// A hand rope above one edge of the deck, between two posts, with thin ropes down to the planks.
class BridgeRope : public Engine::Drawable {
public:
    Engine::Colour colour;
    float thickness = 0.05f;
    float height = 0.8f;  // above the deck
    Engine::Ref<Engine::SpriteRenderer> startPost, endPost;
    DESCRIBE_DERIVED(BridgeRope, Drawable, colour, thickness, height, startPost, endPost)

    /// The ends of the deck, on the road.
    void Span(Engine::Vector3 start, Engine::Vector3 end, const Engine::Asset<Engine::Sprite>& post);
    std::vector<Engine::Vector3> deck;  // where the planks are now, in the obstacle's space

    void Draw(Engine::Painter& painter) override;

private:
    Engine::Vector3 _start, _end;
};

class Bridge : public ObstacleOf<Shared::BridgeFields> {
public:
    Engine::Ref<Engine::SceneObject> segmentParent;           // the planks hang below it
    Engine::Ref<Engine::SceneObject> fallingSegmentContainer;
    Engine::Ref<BridgeRope> frontRope, backRope;
    Engine::Ref<Engine::AudioSource> audioSource;
    Engine::Asset<Engine::Sound> creak, plankBreak;
    DESCRIBE(Bridge, segmentParent, fallingSegmentContainer, frontRope, backRope, audioSource, creak, plankBreak)

    /// For whoever has fallen below it: planks that still hang would hold him in the air.
    void LetThrough();
    void ReSetup() override { Generate(); }
    void ManagedUpdate() override;

protected:
    void Generate() override;
    void Cleanup() override;
    float CalculateCameraBoundsWidth() const override { return std::abs(Record().end.x - Record().start.x); }
    float CentreX() const override { return Object().ToWorld((Record().start + Record().end) * 0.5f).x; }
    void OnActiveChanged(bool isActive) override { segmentParent->SetActive(isActive); }
    void OnStart() override { UpdateRope(); }

private:
    BridgeSegment& CreateSegment(int number, Engine::SceneObject& parent);
    void CreateJoints();
    void UpdateRope();
    void Creak();
    void DestroySegment(BridgeSegment& triggeredBridgeSegment);

    std::vector<Engine::Ref<BridgeSegment>> _bridgeSegments;  // the planks in their order
    double _lastCreak = -100;
};

}  // namespace Larkspur::CrestlineSystem
