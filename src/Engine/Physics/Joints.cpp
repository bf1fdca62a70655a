/*
 * Turns joint components into Box2D joints. TakeSeat records how the two bodies sit, TryMake
 * builds the Box2D joint from that record through the type's own Make, and Apply hands over the
 * settings that a living joint can change. The setters here store a value and then either pass it
 * on through Changed or drop the living joint, so that the next TryMake builds it anew.
 */
#include "Engine/Physics/Joints.h"

#include "Engine/Physics/Box2DTerms.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Physics/Rigidbody.h"

namespace Larkspur::Engine {

// Filled by TryMake for a single call of Make. As own becomes body A and other body B, Box2D
// measures angles and travel of the connected body against the own one.
struct Joint::Seat {
    b2Body* own;
    b2Body* other;
    b2Vec2 ownPoint, otherPoint;
    float ownTurn, otherTurn;  // degrees, radians
    float distance;
    bool areBodiesColliding;
    const Joint* joint;

    /// A definition of that type with all that every joint has.
    template <class Definition>
    Definition Define() const {
        Definition definition;
        definition.bodyA = own;
        definition.bodyB = other;
        definition.localAnchorA = ownPoint;
        definition.localAnchorB = otherPoint;
        definition.collideConnected = areBodiesColliding;
        definition.userData.pointer = reinterpret_cast<uintptr_t>(joint);
        return definition;
    }
    // The axis is fixed in the own body, so the turn of the joint's object against it is added: an
    // angle of 90 on an object turned by 30 gives 120.
    b2Vec2 Axis(float angle) const { return ToBox(Vector2{1, 0}.Rotated(angle + ownTurn)); }
};

namespace {

/// A point of the world in the space of a body, which is not scaled.
Vector2 ToBodySpace(const SceneObject& body, Vector3 point) { return (point - body.Position()).XY().Rotated(-body.Angle()); }

}  // namespace

// ------------------------------------------------------------- life

void Joint::OnCreated() {
    _world = &PhysicsWorld::Current();
    _body = Object().GetComponentInParent<Rigidbody>();
    if (!_body) _body = Object().AddComponent<Rigidbody>();
    TakeSeat();
}

void Joint::OnEnabled() { _world->_joints.push_back(this); }

void Joint::OnDisabled() {
    std::erase(_world->_joints, this);
    // The seat is kept, so a joint that is enabled again pulls the bodies back to how they sat
    // when it was taken.
    Remake();
}

void Joint::TakeSeat() {
    if (!_body) return;  // not created yet: OnCreated comes back here
    const auto& own = _body->Object();
    const auto* other = _connectedBody ? &_connectedBody->Object() : nullptr;
    const auto ownPlace = Object().ToWorld(_anchor);
    // Without a connected anchor both points are the same place and _distance becomes 0. Without a
    // connected body the connected anchor is a place in the world.
    const auto otherPlace = !_connectedAnchor ? ownPlace : other ? other->ToWorld(*_connectedAnchor) : Vector3(*_connectedAnchor);
    // Remembered apart from _connectedBody: if that body is gone later, TryMake must wait instead
    // of tying the joint to the world.
    _isHeldByWorld = !other;
    _ownPoint = ToBodySpace(own, ownPlace);
    _otherPoint = other ? ToBodySpace(*other, otherPlace) : otherPlace.XY();
    _ownTurn = WrapAngle(Object().Angle() - own.Angle());
    // The world counts as turned by 0: an own body at 30 gives -30 there, and 20 against a body at
    // 50.
    _otherTurn = WrapAngle((other ? other->Angle() : 0) - own.Angle());
    _distance = (ownPlace - otherPlace).XY().Length();
    Remake();
}

/// Before a step: by then all bodies that a template brings are there.
void Joint::TryMake() {
    // Call this only while _joint is null: it does not look, and would lose the pointer to a
    // living joint.
    if (!_body || !_body->_body || (!_isHeldByWorld && (!_connectedBody || !_connectedBody->_body))) return;
    auto* own = _body->_body;
    auto* other = _isHeldByWorld ? _world->_fixedPoint : _connectedBody->_body;
    // Box2D counts whole turns, the joint does not.
    const float turns = std::round((other->GetAngle() - own->GetAngle() - _otherTurn * DegreesToRadians) / (2 * b2_pi));
    _joint = Make({own, other, ToBox(_ownPoint), ToBox(_otherPoint), _ownTurn, _otherTurn * DegreesToRadians + turns * 2 * b2_pi, _distance,
                   _areBodiesColliding, this});
    // Only after _joint is set, since Apply reaches it through Live.
    Apply();
}

void Joint::Remake() {
    if (!_joint) return;
    // Box2D's world is locked during a step and destroys no joints then, so this has to run
    // outside of one.
    _world->_box->DestroyJoint(_joint);
    _joint = nullptr;
}

// ------------------------------------------------------------- settings

void Joint::SetConnectedBody(Rigidbody* body) {
    _connectedBody = body;
    TakeSeat();
}

void Joint::SetAnchor(Vector2 anchor) {
    _anchor = anchor;
    TakeSeat();
}

void Joint::SetBodiesColliding(bool areColliding) {
    _areBodiesColliding = areColliding;
    // Box2D takes this setting only from the definition.
    Remake();
}

// Box2D gives the force on body B, the connected one; the minus makes it the pull on the own body.
Vector2 Joint::ReactionForce() const { return _joint ? -FromBox(_joint->GetReactionForce(1 / _world->_lastStep)) : Vector2(); }

void MotorJoint::SetMotorOn(bool isOn) {
    _isMotorOn = isOn;
    // Without a living joint the value just waits: TryMake applies it once there is one.
    Changed();
}

void MotorJoint::SetMotor(JointMotor motor) {
    _motor = motor;
    Changed();
}

void MotorJoint::SetLimits(std::optional<JointLimits> limits) {
    _limits = limits;
    Changed();
}

// ------------------------------------------------------------- wheel

b2Joint* WheelJoint::Make(const Seat& seat) const {
    auto definition = seat.Define<b2WheelJointDef>();
    definition.localAxisA = seat.Axis(_suspension.angle);
    return seat.own->GetWorld()->CreateJoint(&definition);
}

void WheelJoint::Apply() {
    auto& joint = *Live<b2WheelJoint>();
    float stiffness, damping;
    // Stiffness depends on the masses of both bodies, so a new mass needs another Apply. Masses of
    // 3 and 1 act as 3 * 1 / (3 + 1) = 0.75; at 4 Hz that gives a stiffness of about 474.
    b2LinearStiffness(stiffness, damping, _suspension.frequency, _suspension.dampingRatio, joint.GetBodyA(), joint.GetBodyB());
    joint.SetStiffness(stiffness);
    joint.SetDamping(damping);
    joint.EnableMotor(IsMotorOn());
    joint.SetMotorSpeed(Motor().speed * DegreesToRadians);
    joint.SetMaxMotorTorque(Motor().strength);
    joint.EnableLimit(Limits().has_value());
    if (Limits()) joint.SetLimits(Limits()->lower, Limits()->upper);
}

void WheelJoint::SetSuspension(JointSuspension suspension) {
    // The axis is part of the definition, so another angle needs a new joint; Changed then finds
    // none and does nothing. Other changes reach the living joint at once.
    if (suspension.angle != _suspension.angle) Remake();
    _suspension = suspension;
    Changed();
}

float WheelJoint::Speed() const { return Live<b2Joint>() ? Live<b2WheelJoint>()->GetJointAngularSpeed() * RadiansToDegrees : 0; }
float WheelJoint::Translation() const { return Live<b2Joint>() ? Live<b2WheelJoint>()->GetJointTranslation() : 0; }

// ------------------------------------------------------------- slider

b2Joint* SliderJoint::Make(const Seat& seat) const {
    auto definition = seat.Define<b2PrismaticJointDef>();
    definition.localAxisA = seat.Axis(_angle);
    // A slider holds its bodies at this angle to each other.
    definition.referenceAngle = seat.otherTurn;
    return seat.own->GetWorld()->CreateJoint(&definition);
}

void SliderJoint::Apply() {
    auto& joint = *Live<b2PrismaticJoint>();
    joint.EnableMotor(IsMotorOn());
    // Units a second, so nothing is converted here, unlike on a wheel or hinge.
    joint.SetMotorSpeed(Motor().speed);
    joint.SetMaxMotorForce(Motor().strength);
    joint.EnableLimit(Limits().has_value());
    if (Limits()) joint.SetLimits(Limits()->lower, Limits()->upper);
}

float SliderJoint::Translation() const { return Live<b2Joint>() ? Live<b2PrismaticJoint>()->GetJointTranslation() : 0; }
float SliderJoint::Speed() const { return Live<b2Joint>() ? Live<b2PrismaticJoint>()->GetJointSpeed() : 0; }

// ------------------------------------------------------------- hinge

b2Joint* HingeJoint::Make(const Seat& seat) const {
    auto definition = seat.Define<b2RevoluteJointDef>();
    // This is the zero of Angle and of the limits. For bodies seated 20 degrees apart, limits of
    // -45 and 45 allow -25 to 65 between them.
    definition.referenceAngle = seat.otherTurn;
    return seat.own->GetWorld()->CreateJoint(&definition);
}

void HingeJoint::Apply() {
    auto& joint = *Live<b2RevoluteJoint>();
    joint.EnableMotor(IsMotorOn());
    joint.SetMotorSpeed(Motor().speed * DegreesToRadians);
    joint.SetMaxMotorTorque(Motor().strength);
    joint.EnableLimit(Limits().has_value());
    if (Limits()) joint.SetLimits(Limits()->lower * DegreesToRadians, Limits()->upper * DegreesToRadians);
}

float HingeJoint::Angle() const { return Live<b2Joint>() ? Live<b2RevoluteJoint>()->GetJointAngle() * RadiansToDegrees : 0; }
float HingeJoint::Speed() const { return Live<b2Joint>() ? Live<b2RevoluteJoint>()->GetJointSpeed() * RadiansToDegrees : 0; }

// ------------------------------------------------------------- fixed, distance, spring

b2Joint* FixedJoint::Make(const Seat& seat) const {
    auto definition = seat.Define<b2WeldJointDef>();
    definition.referenceAngle = seat.otherTurn;
    return seat.own->GetWorld()->CreateJoint(&definition);
}

void FixedJoint::Apply() {
    auto& joint = *Live<b2WeldJoint>();
    float stiffness, damping;
    // A frequency of 0 gives a stiffness of 0, which Box2D's weld takes as rigid. Above 0 only the
    // turning becomes soft; the anchors still hold together.
    b2AngularStiffness(stiffness, damping, _frequency, _dampingRatio, joint.GetBodyA(), joint.GetBodyB());
    joint.SetStiffness(stiffness);
    joint.SetDamping(damping);
}

void FixedJoint::SetSpring(float frequency, float dampingRatio) {
    _frequency = frequency;
    _dampingRatio = dampingRatio;
    Changed();
}

b2Joint* DistanceJoint::Make(const Seat& seat) const {
    auto definition = seat.Define<b2DistanceJointDef>();
    // Equal bounds make the joint a rigid rod. SpringJoint uses this Make too and widens the
    // bounds in Apply.
    definition.length = definition.minLength = definition.maxLength = seat.distance;
    return seat.own->GetWorld()->CreateJoint(&definition);
}

void SpringJoint::Apply() {
    auto& joint = *Live<b2DistanceJoint>();
    float stiffness, damping;
    b2LinearStiffness(stiffness, damping, _frequency, _dampingRatio, joint.GetBodyA(), joint.GetBodyB());
    joint.SetStiffness(stiffness);
    joint.SetDamping(damping);
    const bool gives = _frequency > 0;
    // Box2D lets the spring work only between bounds that differ. GetLength is the rest length,
    // not the present distance, so going back to a frequency of 0 restores the first distance.
    joint.SetMaxLength(gives ? b2_maxFloat : joint.GetLength());
    joint.SetMinLength(gives ? 0 : joint.GetLength());
}

void SpringJoint::SetSpring(float frequency, float dampingRatio) {
    _frequency = frequency;
    _dampingRatio = dampingRatio;
    Changed();
}

}  // namespace Larkspur::Engine
