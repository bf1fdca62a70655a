/*
 * Casts an endless ray straight down each physics step and activates the flag points it meets,
 * triggers included; a flag is called again on each step that the ray still hits it.
 */
#include "CrestlineSystem/Vehicle/VehicleFlagPointTrigger.h"

#include "CrestlineSystem/Map/MapItems/FlagPoint.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/PhysicsWorld.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void VehicleFlagPointTrigger::OnFixedUpdate() {
    for (const auto& hit : PhysicsWorld::Current().CastRayThrough(Object().Position().XY(), {0, -1}, PhysicsWorld::Unlimited, ~0u, Triggers::Included)) {
        if (auto* flag = hit.collider->Object().GetComponent<IFlagPoint>()) flag->Activate();
    }
}

}  // namespace Larkspur::CrestlineSystem
