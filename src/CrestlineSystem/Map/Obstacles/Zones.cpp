/*
 * Reacts to the player's colliders entering a zone, and shapes the boxes of the plainer obstacles.
 * A fail zone opens what is below it before it raises its event, and keeps the floor it found
 * until ReSetup. The ice is a collider with a drawn sheet of the same size.
 */
#include "CrestlineSystem/Map/Obstacles/Zones.h"

#include "CrestlineSystem/Map/Obstacles/Bridge.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Layers.h"

namespace Larkspur::CrestlineSystem {

void FailZone::ReSetup() {
    if (_floor) _floor->Sink(false);
}

void FailZone::OnTriggerEnter(Engine::Collider& other) {
    if (other.Object().tag != "Player") return;
    // Looks down from the middle of the zone, no farther than its height, for road whose object
    // has a HoleFloor. A miss keeps the floor found earlier.
    const auto below = Engine::PhysicsWorld::Current().CastRay(Object().Position().XY(), {0, -1}, Record().height, Engine::LayerMask({"Road"}));
    if (below) _floor = below.collider->Object().GetComponent<HoleFloor>();
    if (_floor) _floor->Sink(true);
    for (auto* bridge : Object().Parent()->GetComponentsInChildren<Bridge>()) bridge->LetThrough();
    onEnterFailZone.Raise();
}

void TutorialPoint::OnTriggerEnter(Engine::Collider& other) {
    if (_hasTriggered || other.Object().tag != "Player") return;
    // Set before the event, so that further parts of the van entering do not raise it again.
    _hasTriggered = true;
    onReached.Raise(Record().TutorialId);
}

void AnalyticsReportPoint::Generate() {
    boxCollider->SetOffset(Record().triggerOffset);
    boxCollider->SetSize(Record().triggerSize);
}

void IceSurface::Generate() {
    Object().SetLocalRotation(Record().rotation.Normalized());
    iceCube->SetSize({Record().width, Record().height});
    sheet->SetSize({Record().width, Record().height});
}

void IceSheet::Draw(Engine::Painter& painter) {
    // The object stands in the middle of the road. The sheet reaches over both ruts, its ends are cut at a slant.
    constexpr float farEdge = 0.95f, nearEdge = -0.75f, slant = 0.35f;
    const auto& plane = Object().WorldMatrix();
    const float half = _size.x / 2, top = _size.y / 2;
    /// A point of the surface; `depth` is 0 at the far edge and 1 at the near one.
    const auto at = [&](float x, float depth) { return plane.Point({x, top, Engine::Lerp(farEdge, nearEdge, depth)}); };
    // Lean shifts the far side to the right, which gives the slant.
    const auto patch = [&](Engine::Colour colour, float from, float to, float far, float near, float lean) {
        painter.Draw({.colour = colour}, {at(from, near), at(from + lean, far), at(to + lean, far), at(to, near)});
    };
    const auto below = plane.Direction({0, -_size.y, 0});
    // The front and the slanted right end come first, then the surface, then the gleams that lie
    // on it.
    painter.Draw({.colour = edge}, {at(-half, 1) + below, at(-half, 1), at(half - slant, 1), at(half - slant, 1) + below});
    painter.Draw({.colour = edge}, {at(half - slant, 1) + below, at(half - slant, 1), at(half, 0), at(half, 0) + below});
    patch(ice, -half, half - slant, 0, 1, slant);
    // At width 4 pairs of gleams start at -1.4 and 0.5. The bound keeps their leaning ends on the
    // ice, and a sheet narrower than 1.8 has none.
    for (float x = -half + 0.6f; x < half - 1.2f; x += 1.9f) {
        patch(gleam, x, x + 0.22f, 0.12f, 0.8f, 0.3f);
        patch(gleam, x + 0.36f, x + 0.44f, 0.25f, 0.9f, 0.3f);
    }
}

}  // namespace Larkspur::CrestlineSystem
