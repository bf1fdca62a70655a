#include "CrestlineSystem/Vehicle/VehicleShadow.h"

#include <limits>

#include "CrestlineSystem/Map/HoleFloor.h"
#include "CrestlineSystem/Vehicle/VehicleWheels.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Physics/PhysicsWorld.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

namespace {

constexpr float rideHeight = 0.9f;
// Upright in the depth of the van the road would hide its lower half. So it stands before the road, where it looks the same.
constexpr float beforeTheRoad = -0.05f;

}  // namespace

void VehicleShadow::OnLateUpdate() { Object().SetPosition({vehicle->Position().XY(), beforeTheRoad}); }

void VehicleShadow::FindRoad() {
    constexpr float seam = 0.05f;  // a thin ray could slip through where two pieces of road meet
    const auto van = vehicle->Position();
    const auto roadBelow = [&](float x) {
        const auto hit = PhysicsWorld::Current().CastCircle({x, van.y}, seam, {0, -1}, highest + rideHeight, GroundLayers());
        return hit && !hit.collider->Object().GetComponent<HoleFloor>() ? hit.point.y : std::numeric_limits<float>::lowest();
    };
    if (const float height = van.y - rideHeight - roadBelow(van.x); height < highest) _height = std::max(0.0f, height);
    const float width = picture->WorldSize().x * (1 - _height / highest / 2);
    for (int side = 0; side <= strips; ++side) {
        const float x = van.x + (static_cast<float>(side) / strips - picture->pivot.x) * width;
        _road[static_cast<std::size_t>(side)] = {x, roadBelow(x)};
    }
}

void VehicleShadow::Draw(Painter& painter) {
    FindRoad();  // only for a picture: drives that nobody watches are faster without it
    constexpr float steepest = 1.5f;  // a wall, or the way from an edge to the next one
    const auto van = vehicle->Position();
    const float raised = Camera::Main() ? Camera::Main()->obliqueness * (van.z - beforeTheRoad) : 0;
    const float height = picture->WorldSize().y, bottom = -picture->pivot.y * height, top = bottom + height;
    for (int strip = 0; strip < strips; ++strip) {
        const auto left = _road[static_cast<std::size_t>(strip)], right = _road[static_cast<std::size_t>(strip) + 1];
        const float strength = 1 - (van.y - rideHeight - (left.y + right.y) / 2) / highest;
        if (strength <= 0 || std::abs(right.y - left.y) > steepest * (right.x - left.x)) continue;
        const auto at = [&](Vector2 road, float up) { return Vector3{road.x, road.y + raised + up, beforeTheRoad}; };
        const float share = 1.0f / strips;
        painter.Draw({.texture = picture->texture.get(), .colour = {1, 1, 1, std::min(strength, 1.0f)}}, {at(left, bottom), at(left, top), at(right, top), at(right, bottom)},
                     {picture->uv.x + picture->uv.width * share * static_cast<float>(strip), picture->uv.y, picture->uv.width * share, picture->uv.height});
    }
}

}  // namespace Larkspur::CrestlineSystem
