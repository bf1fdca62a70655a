/*
 * Each wheel hangs either on its own joint or on hydraulic, axle and axleJoint, and
 * EnableHydraulics swaps the two. ExtendHydraulics swaps first and then drives the legs out;
 * RetractHydraulics drives them in and swaps back only for an instant reset. Friction and
 * suspension are set for both wheels alike.
 */
#include "CrestlineSystem/Vehicle/VehicleWheels.h"

#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

unsigned GroundLayers() {
    static const unsigned layers = LayerMask({"Road", "Obstacle"});
    return layers;
}

bool VehicleWheel::IsGrounded() const { return collider->IsTouching(GroundLayers()); }

// Needs a leg with limits and an upper one other than 0, as it divides by it.
float VehicleWheel::ExtendPercentage() const { return hydraulic->Translation() / hydraulic->Limits()->upper; }

float VehicleWheels::Friction() const { return front.collider->Material()->friction; }

void VehicleWheels::SetFriction(float friction) {
    // Both wheels get the front wheel's material, which is why Friction reads only that one.
    const auto material = front.collider->Material();
    material->friction = friction;
    for (auto* wheel : Both()) wheel->collider->SetMaterial(material);  // so that it applies
}

void VehicleWheels::SetSuspension(JointSuspension suspension) {
    // Joints not in use get it too, so the suspension still holds after a swap.
    for (auto* joint : Joints()) joint->SetSuspension(suspension);
}

void VehicleWheels::SetWheelsInFront(bool isInfront) {
    constexpr int behindOrder = 3, inFrontOrder = 11;
    for (auto* wheel : Both()) {
        wheel->picture->sortingOrder = isInfront ? inFrontOrder : behindOrder;
        wheel->light->sortingOrder = wheel->picture->sortingOrder + 1;
    }
}

void VehicleWheels::EnableHydraulics(bool isEnabled) {
    _areHydraulicsEnabled = isEnabled;
    for (auto* wheel : Both()) {
        wheel->joint->SetEnabled(!isEnabled);
        wheel->axle->SetSimulated(isEnabled);
        // Switched off, the axle goes back to the anchor of its leg instead of staying where the
        // leg had pushed it.
        if (!isEnabled) wheel->axle->Object().SetPosition(wheel->hydraulic->Object().ToWorld(wheel->hydraulic->Anchor()));
        wheel->hydraulic->SetEnabled(isEnabled);
        wheel->axleJoint->SetEnabled(isEnabled);
        wheel->scissorSpring->SetActive(isEnabled);
    }
    // At once, so that springs just switched on do not show an old length until the next frame.
    ShowHydraulics();
}

void VehicleWheels::DriveHydraulics(float speed) {
    for (auto* wheel : Both()) wheel->hydraulic->SetMotor({speed, wheel->hydraulic->Motor().strength});
}

void VehicleWheels::ExtendHydraulics() {
    constexpr float extendMotorSpeed = 5;
    EnableHydraulics(true);
    DriveHydraulics(extendMotorSpeed);
}

void VehicleWheels::RetractHydraulics(bool isInstantReset) {
    constexpr float retractMotorSpeed = -10;
    DriveHydraulics(retractMotorSpeed);
    if (isInstantReset) EnableHydraulics(false);
}

void VehicleWheels::ShowHydraulics() {
    if (!_areHydraulicsEnabled) return;
    constexpr float leastScale = 0.25f;
    for (auto* wheel : Both()) {
        const float upper = wheel->hydraulic->Limits()->upper;
        // With an upper limit of 1 a leg halfway out gives 0.25 + 0.5 * 0.75 = 0.625; fully out,
        // the scale is the limit itself.
        wheel->scissorSpring->SetLocalScale({1, leastScale + wheel->ExtendPercentage() * (upper - leastScale), 1});
    }
}

}  // namespace Larkspur::CrestlineSystem
