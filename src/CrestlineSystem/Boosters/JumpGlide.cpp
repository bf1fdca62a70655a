#include "CrestlineSystem/Boosters/JumpGlide.h"

#include <utility>

#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Time/GameTime.h"
#include "Shared/Simulation/CrestlineConstants.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void JumpGlide::Activate(float boosterPowerPercentage) {
    constexpr auto force = Shared::CrestlineConstants::JumpForce;
    _jumpForce = {force.x * boosterPowerPercentage, force.y};
    _isActive = true;
    vehicle->attitude.SetGlideBooterActive(true, glideAngle);
}

void JumpGlide::ManagedFixedUpdate() {
    if (!_isActive) return;
    _elapsed += Time().fixedStep;
    if (_elapsed < jumpTime) return vehicle->Body().AddImpulse(_jumpForce * Time().scale);  // slow motion takes more steps
    if (!_isGliding) StartGliding();
    Deactivate();
}

void JumpGlide::StartGliding() {
    constexpr float glideGravity = 1.62f;
    _isGliding = true;
    _earthGravity = PhysicsWorld::Current().Gravity();
    PhysicsWorld::Current().SetGravity({0, -glideGravity});
}

void JumpGlide::Deactivate() {
    if (vehicle->IsGrounded()) Reset();
}

void JumpGlide::RestoreGravity() {
    if (_earthGravity) PhysicsWorld::Current().SetGravity(*std::exchange(_earthGravity, {}));
}

void JumpGlide::Reset() {
    RestoreGravity();
    _isActive = _isGliding = false;
    _elapsed = 0;
    vehicle->attitude.SetGlideBooterActive(false, 0);
}

}  // namespace Larkspur::CrestlineSystem
