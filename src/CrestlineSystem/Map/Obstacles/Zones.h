#pragma once
// Places that only notice the van, and a block of ice.
#include "CrestlineSystem/Map/HoleFloor.h"
#include "CrestlineSystem/Map/Obstacles/Obstacle.h"
#include "Engine/Basics/Event.h"
#include "Engine/Graphics/Drawable.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/ContactListener.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::CrestlineSystem {

/// Whoever falls in here has lost. Tells so for every part of the van that enters, and lets it fall on, out of the picture.
class FailZone : public ObstacleOf<Shared::FailZoneData>, public Engine::ContactListener {
public:
    Engine::Ref<Engine::BoxCollider> boxCollider;
    DESCRIBE(FailZone, boxCollider)

    Engine::Event<> onEnterFailZone;
    void ReSetup() override;
    void OnTriggerEnter(Engine::Collider& other) override;

protected:
    void Generate() override { boxCollider->SetSize({Record().width, Record().height}); }
    float CalculateCameraBoundsWidth() const override { return Record().width; }
    void OnActiveChanged(bool isActive) override { boxCollider->SetEnabled(isActive); }

private:
    Engine::Ref<HoleFloor> _floor;
};

/// Tells once a run that the van has come here.
class TutorialPoint : public ObstacleOf<Shared::TutorialPointData>, public Engine::ContactListener {
public:
    Engine::Ref<Engine::CircleCollider> circleCollider;
    DESCRIBE(TutorialPoint, circleCollider)

    Engine::Event<const std::string&> onReached;  // the tutorial's id
    void ReSetup() override { _hasTriggered = false; }
    void OnTriggerEnter(Engine::Collider& other) override;

protected:
    void Generate() override { circleCollider->SetRadius(Record().TriggerRadius); }
    float CalculateCameraBoundsWidth() const override { return 2 * Record().TriggerRadius; }
    void OnActiveChanged(bool isActive) override { circleCollider->SetEnabled(isActive); }

private:
    bool _hasTriggered = false;
};

/// A named box that nobody listens to.
class AnalyticsReportPoint : public ObstacleOf<Shared::AnalyticsReportPointData> {
public:
    Engine::Ref<Engine::BoxCollider> boxCollider;
    DESCRIBE(AnalyticsReportPoint, boxCollider)

protected:
    void Generate() override;
    float CalculateCameraBoundsWidth() const override { return 1; }
};

/// A sheet of ice that lies on the road, with a few gleams.
class IceSheet : public Engine::Drawable {
public:
    Engine::Colour ice, edge, gleam;
    DESCRIBE_DERIVED(IceSheet, Drawable, ice, edge, gleam)

    /// Of the surface, from the middle of the object.
    void SetSize(Engine::Vector2 size) { _size = size; }
    void Draw(Engine::Painter& painter) override;

private:
    Engine::Vector2 _size;
};

/// Slippery; its friction is that of the template's physics material.
class IceSurface : public ObstacleOf<Shared::IceSurfaceData> {
public:
    Engine::Ref<Engine::BoxCollider> iceCube;
    Engine::Ref<IceSheet> sheet;
    DESCRIBE(IceSurface, iceCube, sheet)

protected:
    void Generate() override;
    float CalculateCameraBoundsWidth() const override { return Record().width / 2; }
    void OnActiveChanged(bool isActive) override { iceCube->Object().SetActive(isActive); }
};

}  // namespace Larkspur::CrestlineSystem
