/*
 * Finds the height for a thing at x by dropping a small circle from above and adding a clearance
 * to the first thing hit.
 */
#include "CrestlineSystem/Map/MapItems/SurfaceDetector.h"

#include "CrestlineSystem/Map/HoleFloor.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::CrestlineSystem {

std::optional<Engine::Vector3> SurfaceDetector::GetCorrectPosition(float positionX, float courseHeight) {
    constexpr float top = 100, radius = 0.1f, aboveGround = 1.2f, aboveBridge = 0.5f;
    const auto hit = Engine::PhysicsWorld::Current().CastCircle({positionX, courseHeight + top}, radius, {0, -1}, 2 * top, Engine::LayerMask({"Obstacle", "Road", "Water"}));
    // A hole has a floor that the circle can hit, so that hit has to count as no ground.
    if (!hit || hit.collider->Object().GetComponent<HoleFloor>()) return std::nullopt;
    return Engine::Vector3{positionX, hit.point.y + (hit.collider->Object().tag == "Bridge" ? aboveBridge : aboveGround)};
}

}  // namespace Larkspur::CrestlineSystem
