/*
 * Launch turns the take-off velocity into a share of gravity, and Lift pushes a body up by that
 * share until Land or the next Launch changes it.
 */
#include "CrestlineSystem/Vehicle/VehicleHangTime.h"

#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Physics/Rigidbody.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void VehicleHangTime::Launch(Vector2 velocity) {
    _liftRatio = 0;
    const float climb = std::atan2(velocity.y, std::abs(velocity.x)) * RadiansToDegrees;
    const float range = fullEffectLaunchSpeed - minLaunchSpeed;
    if (!isEnabled || velocity.y <= 0 || climb < minLaunchClimbAngle || range == 0) return;
    // With the defaults a take-off at 10 gives (10 - 6) / 8 = 0.5, times 0.4: a fifth of gravity
    // is taken off.
    _liftRatio = Clamp01((velocity.Length() - minLaunchSpeed) / range) * (1 - minAirGravityScale);
}

void VehicleHangTime::Lift(Rigidbody& body) const {
    if (!body.IsSimulated() || body.Type() != BodyType::Dynamic) return;
    body.AddForce(PhysicsWorld::Current().Gravity() * (-body.Mass() * body.GravityScale() * _liftRatio));
}

}  // namespace Larkspur::CrestlineSystem
