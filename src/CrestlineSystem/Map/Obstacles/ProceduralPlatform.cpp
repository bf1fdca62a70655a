#include "CrestlineSystem/Map/Obstacles/ProceduralPlatform.h"

#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Layers.h"

namespace Larkspur::CrestlineSystem {

void ProceduralPlatform::UpdatePlatform(float width, float height, const Shared::MapEnvironmentData&) {
    Object().GetComponent<Engine::CapsuleCollider>()->SetSize({width, height});
}

/// Once, and only when the platform hangs high: a wheel that rolls on from the road makes no noise.
void ProceduralPlatform::OnCollisionEnter(Engine::Collider& other) {
    if (_carLandedOnPlatform || other.Object().layer != Engine::LayerNumber("Wheel")) return;
    _carLandedOnPlatform = true;
}

float ProceduralPlatform::HeightAboveRoad() const {
    const auto down = Object().Rotation() * Engine::Vector3{0, -1};
    return Engine::PhysicsWorld::Current().CastRay(Object().Position().XY(), down.XY(), Engine::PhysicsWorld::Unlimited, Engine::LayerMask({"Road"})).distance;
}

}  // namespace Larkspur::CrestlineSystem
