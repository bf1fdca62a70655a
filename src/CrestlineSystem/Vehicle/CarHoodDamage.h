#pragma once
#include "Engine/Physics/Joints.h"
#include "Engine/Physics/Rigidbody.h"

namespace Larkspur::CrestlineSystem {

/// The hood flies open when the van is badly damaged. It lies on the body and its hinge.
class CarHoodDamage : public Engine::Component {
public:
    float openTorque = 5;
    float dragAfterOpen = 0.5f, angularDragAfterOpen = 3;
    float maxOpenAngle = 65;
    float openHealthThreshold = 0.5f;  // share of the health that is left
    Engine::Ref<Engine::HingeJoint> hinge;       // turns the hood upwards
    Engine::Ref<Engine::SceneObject> engineBay;  // is seen under it
    DESCRIBE(CarHoodDamage, openTorque, dragAfterOpen, angularDragAfterOpen, maxOpenAngle, openHealthThreshold, hinge, engineBay)

    /// Once until the next Reset.
    void Open();
    void Reset();
    bool IsOpen() const { return _isOpen; }
    void OnCreated() override;

private:
    Engine::Rigidbody* _hoodRigidbody = nullptr;
    bool _isOpen = false;
};

}  // namespace Larkspur::CrestlineSystem
