#pragma once
// The two wheels and what holds them: springs on the body or, while the monster booster lifts the van, axles on hydraulic legs.
#include <array>

#include "Engine/Basics/Describe.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/Joints.h"
#include "Engine/Physics/Rigidbody.h"

namespace Larkspur::CrestlineSystem {

struct VehicleWheel {
    Engine::Ref<Engine::WheelJoint> joint;       // holds the wheel to the body
    Engine::Ref<Engine::WheelJoint> axleJoint;   // holds it to the axle instead
    Engine::Ref<Engine::SliderJoint> hydraulic;  // pushes the axle down
    Engine::Ref<Engine::Rigidbody> axle;
    Engine::Ref<Engine::CircleCollider> collider;
    Engine::Ref<Engine::SceneObject> scissorSpring;  // drawn between body and axle
    Engine::Ref<Engine::SpriteRenderer> picture, light;  // the light does not turn with the wheel
    DESCRIBE(VehicleWheel, joint, axleJoint, hydraulic, axle, collider, scissorSpring, picture, light)

    Engine::Rigidbody& Body() const { return *collider->Body(); }
    bool IsGrounded() const;
    /// How far the leg is out, from 0 to 1.
    float ExtendPercentage() const;
};

class VehicleWheels {
public:
    VehicleWheel back, front;
    DESCRIBE(VehicleWheels, back, front)

    std::array<VehicleWheel*, 2> Both() { return {&back, &front}; }
    /// All that can drive or hold a wheel, whether it is in use or not.
    std::array<Engine::WheelJoint*, 4> Joints() const { return {back.joint.Get(), front.joint.Get(), back.axleJoint.Get(), front.axleJoint.Get()}; }

    float Friction() const;
    void SetFriction(float friction);
    void SetSuspension(Engine::JointSuspension suspension);
    /// Before or behind the body.
    void SetWheelsInFront(bool isInfront);

    // ---- hydraulics
    void EnableHydraulics(bool isEnabled);
    void ExtendHydraulics();
    /// At once, or driven back: then EnableHydraulics(false) is up to the caller once the legs are in.
    void RetractHydraulics(bool isInstantReset);
    /// Once a frame: stretches the drawn springs.
    void ShowHydraulics();

private:
    void DriveHydraulics(float speed);
    bool _areHydraulicsEnabled = false;
};

/// Layers on which a wheel can stand.
unsigned GroundLayers();

}  // namespace Larkspur::CrestlineSystem
