/*
 * Keeps the dust at the foot of the tyre, thickens it with slip and speed, and plays a puff when a
 * fast fall ends on the ground.
 */
#include "CrestlineSystem/Vehicle/WheelDust.h"

#include "CrestlineSystem/Vehicle/VehicleWheels.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void WheelDust::OnUpdate() {
    const auto& body = *tyre->Body();
    const float radius = tyre->Radius() * tyre->Object().WorldScale().x;
    Object().SetPosition(tyre->Object().Position() - Vector3{0, radius, 0});

    const bool isGrounded = tyre->IsTouching(GroundLayers());
    // Rim speed, positive when rolling towards +x: -360 degrees a second on a radius of 0.5 give
    // about 3.14.
    const float rolling = -body.AngularVelocity() * DegreesToRadians * radius;
    const float speed = body.Velocity().x, slip = std::abs(rolling - speed);
    dust->rate = slip * rateBySlip + std::abs(speed) * rateBySpeed;
    dust->isEmitting = isGrounded && (slip > 1 || std::abs(speed) > 2);
    if (isGrounded && !_wasGrounded && _fallSpeed > landingSpeed) puff->Play();
    _wasGrounded = isGrounded;
    // Kept for the next update, because at touchdown the contact may already have taken the fall
    // out of the velocity.
    _fallSpeed = -body.Velocity().y;
}

}  // namespace Larkspur::CrestlineSystem
