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
    spring.Show(0.15f);
    audioPlayer->PlayOnce(springSound);
    vehicle->attitude.SetGlideBooterActive(true, glideAngle);
}

void JumpGlide::ManagedFixedUpdate() {
    if (!_isActive) return;
    _elapsed += Time().fixedStep;
    if (_elapsed < jumpTime) return vehicle->Body().AddImpulse(_jumpForce * Time().scale);  // slow motion takes more steps
    if (!_isGliding) StartGliding();
    HoldGravity();
    // Where the road rises, wheels brush it on the way up: only who has begun to sink can land.
    if (!vehicle->IsGrounded()) _hasSunk = _hasSunk || vehicle->Body().Velocity().y < 0;
    else if (_hasSunk) Land();
}

void JumpGlide::StartGliding() {
    _isGliding = true;
    spring.Hide();
    OpenParachute();
}

/// An endless road brings that of its next world in the middle of a glide.
void JumpGlide::HoldGravity() {
    constexpr Vector2 glideGravity{0, -1.62f};
    auto& world = PhysicsWorld::Current();
    if (world.Gravity() == glideGravity) return;
    _earthGravity = world.Gravity();
    world.SetGravity(glideGravity);
}

/// Tied to the rack, about which it swings, and above the parcels, whatever is left of them.
void JumpGlide::OpenParachute() {
    constexpr float room = 0.7f, heightOfCanopy = 1.6f;
    float height = room;
    for (const auto* package : vehicle->stack->ActiveStackPackages()) height += package->Height();
    parachute.object->SetLocalPosition({0, vehicle->Object().ToLocal(vehicle->stack->stackPosition->Position()).y});
    canopy->SetLocalPosition({canopy->LocalPosition().x, height});
    for (const auto& rope : ropes) rope->points.front().y = height;
    vehicle->parachuteHeight = room + heightOfCanopy;
    parachute.Show(0.35f);
    audioPlayer->PlayOnce(parachuteSound);
}

void JumpGlide::Land() {
    Reset();
    parachute.object->SetActive(true);
    parachute.PutAway(0.3f);
}

void JumpGlide::Deactivate() {
    if (_isActive && vehicle->IsGrounded()) Land();
}

void JumpGlide::RestoreGravity() {
    if (_earthGravity) PhysicsWorld::Current().SetGravity(*std::exchange(_earthGravity, {}));
}

void JumpGlide::Reset() {
    RestoreGravity();
    _isActive = _isGliding = _hasSunk = false;
    _elapsed = vehicle->parachuteHeight = 0;
    spring.Hide();
    parachute.Hide();
    vehicle->attitude.SetGlideBooterActive(false, 0);
}

}  // namespace Larkspur::CrestlineSystem
