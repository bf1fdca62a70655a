/*
 * Swings the hood open by physics and puts it back. After Reset it is a kinematic body without
 * simulation; Open sets it loose within the limits of its hinge and gives it one push.
 */
#include "CrestlineSystem/Vehicle/CarHoodDamage.h"

#include <utility>

#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void CarHoodDamage::OnCreated() {
    _hoodRigidbody = Object().GetComponent<Rigidbody>();
    engineBay->SetActive(false);
}

void CarHoodDamage::Open() {
    // The exchange sets the flag and returns its old value, so a second call adds no further
    // impulse.
    if (std::exchange(_isOpen, true)) return;
    engineBay->SetActive(true);
    _hoodRigidbody->SetType(BodyType::Dynamic);
    _hoodRigidbody->SetSimulated(true);
    hinge->SetLimits(JointLimits{0, maxOpenAngle});
    _hoodRigidbody->SetLinearDamping(dragAfterOpen);
    _hoodRigidbody->SetAngularDamping(angularDragAfterOpen);
    _hoodRigidbody->AddAngularImpulse(openTorque);
}

void CarHoodDamage::Reset() {
    _isOpen = false;
    engineBay->SetActive(false);
    _hoodRigidbody->SetSimulated(false);
    _hoodRigidbody->SetType(BodyType::Kinematic);
    // What motion is left is cleared, so the next Open starts from rest.
    _hoodRigidbody->SetVelocity({});
    _hoodRigidbody->SetAngularVelocity(0);
    Object().SetLocalRotation({});
}

}  // namespace Larkspur::CrestlineSystem
