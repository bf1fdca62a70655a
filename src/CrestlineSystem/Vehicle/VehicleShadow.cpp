#include "CrestlineSystem/Vehicle/VehicleShadow.h"

#include "CrestlineSystem/Vehicle/VehicleWheels.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/SceneObject.h"
#include "Shared/Simulation/CrestlineConstants.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void VehicleShadow::OnLateUpdate() {
    constexpr float axle = Shared::CrestlineConstants::HalfWheelbase, rideHeight = 0.9f, steepest = 2;
    const auto van = vehicle->Position();
    const auto below = [&](float x) { return PhysicsWorld::Current().CastRay({van.x + x, van.y}, {0, -1}, highest + rideHeight, GroundLayers()); };
    const auto back = below(-axle), front = below(axle);
    picture->colour.a = 0;
    const auto way = front.point - back.point;
    if (!back || !front || std::abs(way.y) > steepest) return;  // a gap, or a wall
    const auto middle = Lerp(back.point, front.point, 0.5f);
    const float share = Clamp01((van.y - rideHeight - middle.y) / highest);
    picture->colour.a = 1 - share;
    // Upright in the depth of the van the road would hide its lower half. So it stands before the road, where it looks the same.
    constexpr float beforeTheRoad = -0.05f;
    const float raised = Camera::Main() ? Camera::Main()->obliqueness * (van.z - beforeTheRoad) : 0;
    Object().SetPose({middle.x, middle.y + raised, beforeTheRoad}, Quaternion::AboutZ(std::atan2(way.y, way.x) * RadiansToDegrees));
    Object().SetLocalScale(Vector3{1, 1, 1} * (1 - share / 2));
}

}  // namespace Larkspur::CrestlineSystem
