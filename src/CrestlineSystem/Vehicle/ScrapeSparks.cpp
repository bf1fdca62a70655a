/*
 * Switches the sparks on while the body is fast enough and some bodywork touches the ground, and
 * moves this object to the body's lowest corner.
 */
#include "CrestlineSystem/Vehicle/ScrapeSparks.h"

#include "CrestlineSystem/Vehicle/VehicleWheels.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void ScrapeSparks::OnUpdate() {
    const float speed = body->Velocity().Length();
    sparks->isEmitting = speed > leastSpeed && std::ranges::any_of(bodywork, [](const auto& part) { return part->IsTouching(GroundLayers()); });
    if (!sparks->isEmitting) return;
    sparks->rate = speed * bySpeed;
    // The search starts from the first corner, so corners must hold at least one.
    auto lowest = body->Object().ToWorld(corners.front());
    for (const auto& corner : corners) {
        const auto place = body->Object().ToWorld(corner);
        if (place.y < lowest.y) lowest = place;
    }
    Object().SetPosition(lowest);
}

}  // namespace Larkspur::CrestlineSystem
