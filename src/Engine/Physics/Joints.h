#pragma once
// Joints hold two bodies together: that of the joint's own object (the nearest Rigidbody on it or above it; it gets one if there is
// none) and the connected one, or, without a connected body, a place in the world.
//
// A joint learns how its bodies sit when it is created, and again when it gets another body or anchor. It keeps that while it is
// disabled. Anchors and angles are those of the joint's object; speeds are those of the connected body against the own one.
#include <limits>
#include <optional>

#include "Engine/Basics/Describe.h"
#include "Engine/Math/Vectors.h"
#include "Engine/Scenes/Component.h"

class b2Joint;

namespace Larkspur::Engine {

class PhysicsWorld;
class Rigidbody;

class Joint : public Component {
public:
    static constexpr float Unbreakable = std::numeric_limits<float>::infinity();

    Rigidbody* ConnectedBody() const { return _connectedBody.Get(); }
    void SetConnectedBody(Rigidbody* body);
    Vector2 Anchor() const { return _anchor; }
    void SetAnchor(Vector2 anchor);
    /// Whether the two bodies can touch each other; they cannot at first.
    void SetBodiesColliding(bool areColliding);

    /// The joint gives way to a greater force; 0: at the next step.
    float BreakForce() const { return _breakForce; }
    void SetBreakForce(float force) { _breakForce = force; }
    /// With which the joint pulled its own body during the last step.
    Vector2 ReactionForce() const;

    DESCRIBE(Joint, _connectedBody, _anchor, _connectedAnchor, _areBodiesColliding, _breakForce)

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    /// How the bodies sit, in Box2D's terms.
    struct Seat;
    virtual b2Joint* Make(const Seat& seat) const = 0;
    /// Hands the settings to the living joint: after it was made, when one has changed, and when a body has another mass.
    virtual void Apply() {}
    void Changed() {
        if (_joint) Apply();
    }
    /// Drops the living joint: the next step makes a new one. For settings that a living joint cannot change.
    void Remake();
    template <class T>
    T* Live() const { return static_cast<T*>(_joint); }

private:
    friend class PhysicsWorld;
    friend class Rigidbody;

    void TakeSeat();
    void TryMake();

    Ref<Rigidbody> _connectedBody;
    Vector2 _anchor;
    std::optional<Vector2> _connectedAnchor;
    bool _areBodiesColliding = false;
    float _breakForce = Unbreakable;

    PhysicsWorld* _world = nullptr;
    Ref<Rigidbody> _body;
    bool _isHeldByWorld = false;
    Vector2 _ownPoint, _otherPoint;        // in the spaces of the two bodies
    float _ownTurn = 0, _otherTurn = 0;    // of the joint's object and of the connected body, against the own body
    float _distance = 0;                   // between the points at first
    b2Joint* _joint = nullptr;
};

/// Speed is degrees a second and strength a torque; on a slider, units a second and a force.
struct JointMotor {
    float speed = 0;
    float strength = 0;
    DESCRIBE(JointMotor, speed, strength)
};

/// Units, or degrees on a hinge.
struct JointLimits {
    float lower = 0, upper = 0;
    DESCRIBE(JointLimits, lower, upper)
};

/// A joint along which, or about which, the connected body can be driven.
class MotorJoint : public Joint {
public:
    bool IsMotorOn() const { return _isMotorOn; }
    void SetMotorOn(bool isOn);
    JointMotor Motor() const { return _motor; }
    void SetMotor(JointMotor motor);
    /// None: it moves freely.
    const std::optional<JointLimits>& Limits() const { return _limits; }
    void SetLimits(std::optional<JointLimits> limits);
    DESCRIBE_DERIVED(MotorJoint, Joint, _isMotorOn, _motor, _limits)

private:
    bool _isMotorOn = false;
    JointMotor _motor;
    std::optional<JointLimits> _limits;
};

/// Hz, and 1 for a spring that does not swing. The angle is the direction in which the wheel gives way.
struct JointSuspension {
    float frequency = 4;
    float dampingRatio = 0.7f;
    float angle = 90;
    DESCRIBE(JointSuspension, frequency, dampingRatio, angle)
};

/// Holds a wheel. The joint's object is the carrier and the wheel the connected body: a negative motor speed drives to the right.
/// The limits are those of the suspension's travel from where the wheel was at first.
class WheelJoint : public MotorJoint {
public:
    const JointSuspension& Suspension() const { return _suspension; }
    void SetSuspension(JointSuspension suspension);
    /// How fast the wheel turns.
    float Speed() const;
    /// How far the suspension has given way.
    float Translation() const;
    DESCRIBE_DERIVED(WheelJoint, MotorJoint, _suspension)

protected:
    b2Joint* Make(const Seat& seat) const override;
    void Apply() override;

private:
    JointSuspension _suspension;
};

/// Lets the connected body slide along a line in one direction and back.
class SliderJoint : public MotorJoint {
public:
    float Translation() const;
    float Speed() const;
    DESCRIBE_DERIVED(SliderJoint, MotorJoint, _angle)

protected:
    b2Joint* Make(const Seat& seat) const override;
    void Apply() override;

private:
    float _angle = 0;
};

/// Lets the connected body turn about the anchor.
class HingeJoint : public MotorJoint {
public:
    /// How far it has turned from where it was at first.
    float Angle() const;
    float Speed() const;
    DESCRIBE_DERIVED(HingeJoint, MotorJoint)

protected:
    b2Joint* Make(const Seat& seat) const override;
    void Apply() override;
};

/// Glues two bodies together. With a frequency they can bend against each other, but not come apart.
class FixedJoint : public Joint {
public:
    void SetSpring(float frequency, float dampingRatio);
    DESCRIBE_DERIVED(FixedJoint, Joint, _frequency, _dampingRatio)

protected:
    b2Joint* Make(const Seat& seat) const override;
    void Apply() override;

private:
    float _frequency = 0, _dampingRatio = 0;
};

/// Keeps the anchors as far from each other as they were at first.
class DistanceJoint : public Joint {
public:
    DESCRIBE_DERIVED(DistanceJoint, Joint)

protected:
    b2Joint* Make(const Seat& seat) const override;
};

/// Pulls the anchors to their first distance like a spring. With a frequency of 0 it does not give at all.
class SpringJoint : public DistanceJoint {
public:
    void SetSpring(float frequency, float dampingRatio);
    DESCRIBE_DERIVED(SpringJoint, DistanceJoint, _frequency, _dampingRatio)

protected:
    void Apply() override;

private:
    float _frequency = 1, _dampingRatio = 0;
};

}  // namespace Larkspur::Engine
