/*
 * Couples a scene object with a Box2D body and decides which of the two leads. _shown holds the
 * pose last agreed on and _seenPose the object's pose version at that time. A new version means
 * that something else moved the object, so FollowObject may make the body jump; otherwise Show
 * carries the body's pose to the object. PhysicsWorld calls FollowObject, BeginStep, EndStep and
 * Show in this order around a step. Body() makes the Box2D body on demand, and settings given
 * earlier wait in the fields until then.
 */
#include "Engine/Physics/Rigidbody.h"

#include "Engine/Physics/Box2DTerms.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/ContactNotices.h"
#include "Engine/Physics/Joints.h"
#include "Engine/Physics/PhysicsWorld.h"

namespace Larkspur::Engine {
namespace {

b2BodyType BoxType(BodyType type) {
    return type == BodyType::Dynamic ? b2_dynamicBody : type == BodyType::Kinematic ? b2_kinematicBody : b2_staticBody;
}

// A root has depth 0, its child 1; the world sorts by this to show parents before children.
int DepthOf(const SceneObject& object) { return object.Parent() ? DepthOf(*object.Parent()) + 1 : 0; }

}  // namespace

// ------------------------------------------------------------- life

Rigidbody::~Rigidbody() { OnDestroyed(); }

b2Body& Rigidbody::Body() {
    if (_body) return *_body;
    _world = &PhysicsWorld::Current();
    _shown = {Object().Position().XY(), Object().Angle() * DegreesToRadians};
    b2BodyDef definition;
    definition.type = BoxType(_type);
    definition.position = ToBox(_shown.position);
    definition.angle = _shown.angle;
    // It stays out of the simulation until OnEnabled has put it in its place.
    definition.enabled = false;
    definition.allowSleep = _canSleep;
    definition.gravityScale = _gravityScale;
    definition.linearDamping = _linearDamping;
    definition.angularDamping = _angularDamping;
    definition.userData.pointer = reinterpret_cast<uintptr_t>(this);
    _body = _world->_box->CreateBody(&definition);
    ApplyMass();
    return *_body;
}

void Rigidbody::OnCreated() {
    Body();
    for (auto* collider : Object().GetComponentsInChildren<Collider>()) collider->OnParentChanged();  // some may have woken before it
}

void Rigidbody::OnEnabled() {
    _depth = DepthOf(Object());
    _world->_bodies.push_back(this);
    _world->_areBodiesInOrder = false;
    // While disabled it was not in the world's list and followed nothing, so it has to catch up
    // before it is enabled.
    JumpToObject();
    _body->SetEnabled(_isSimulated);
    WakeUp();
}

void Rigidbody::OnDisabled() {
    std::erase(_world->_bodies, this);
    Sleep();  // so that it starts at rest next time
    _body->SetEnabled(false);
}

void Rigidbody::OnParentChanged() {
    _depth = DepthOf(Object());
    _world->_areBodiesInOrder = false;
}

void Rigidbody::OnDestroyed() {
    // The destructor calls this too, perhaps for the second time; the null pointer makes that call
    // do nothing.
    if (!_body) return;
    // The loop runs over a copy, so a collider may leave the list meanwhile.
    for (auto* collider : std::vector(_colliders)) collider->OnParentChanged();  // they find another body, or stand still
    // Box2D destroys the attached joints along with the body, so their owners must drop the
    // pointers first. The world tries to make such joints again at its next step.
    for (auto* edge = _body->GetJointList(); edge; edge = edge->next) OwnerOf<Joint>(*edge->joint)->_joint = nullptr;
    _world->_box->DestroyBody(_body);
    _body = nullptr;
}

// ------------------------------------------------------------- kind and mass

void Rigidbody::SetType(BodyType type) {
    if (_type == type) return;
    _type = type;
    if (!_body) return;
    _body->SetType(BoxType(type));
    // Box2D works out the mass anew from the fixtures when the type changes, which would replace
    // the one set here.
    ApplyMass();
}

void Rigidbody::SetSimulated(bool isSimulated) {
    if (_isSimulated == isSimulated) return;
    _isSimulated = isSimulated;
    // The flag is enough for now: OnEnabled reads it when the component runs again.
    if (!IsRunning()) return;
    if (isSimulated) {
        JumpToObject();
        const auto* parent = Object().Parent();
        const auto* above = parent ? parent->GetComponentInParent<Rigidbody>() : nullptr;
        if (above && above->_isSimulated && _type == BodyType::Dynamic) {
            // Takes the speed of the upper body at this one's centre, so a turning carrier flings
            // it off: at 90 degrees a second and 2 units from the carrier's centre of mass, that
            // adds about 3.14 units a second. The jump above must come first, as it sets the
            // centre.
            SetVelocity(above->VelocityAt(FromBox(_body->GetWorldCenter())));
            SetAngularVelocity(above->AngularVelocity());
        }
    }
    _body->SetEnabled(isSimulated);
    _world->_notices->Settle();
}

void Rigidbody::SetMass(float mass) {
    if (_mass == mass) return;
    _mass = mass;
    ApplyMass();
}

void Rigidbody::SetCentreOfMass(Vector2 centre) {
    // An unset centre equals no vector, so even (0, 0) gets through the first time.
    if (_centreOfMass == centre) return;
    _centreOfMass = centre;
    ApplyMass();
}

void Rigidbody::SetInertia(float inertia) {
    if (_inertia == inertia) return;
    _inertia = inertia;
    ApplyMass();
}

float Rigidbody::Inertia() const {
    if (!_body) return _inertia;
    // Box2D gives the inertia about the body's origin. With mass 2 and a centre 3 units away, 18
    // of it comes from the distance and is taken off here.
    return _body->GetInertia() - _body->GetMass() * _body->GetLocalCenter().LengthSquared();
}

/// Spreads the mass over the solid colliders as if they were cut from one sheet.
void Rigidbody::ApplyMass() {
    if (!_body || _type != BodyType::Dynamic) return;
    float area = 0, turning = 0;  // the latter about the origin
    b2Vec2 middle(0, 0);
    for (auto* fixture = _body->GetFixtureList(); fixture; fixture = fixture->GetNext()) {
        if (fixture->IsSensor()) continue;
        b2MassData part;
        fixture->GetShape()->ComputeMass(&part, 1);
        area += part.mass;
        turning += part.I;
        middle += part.mass * part.center;
    }
    b2MassData data;
    data.mass = std::max(_mass, 0.0001f);  // Box2D takes 0 for a body that nothing can move
    _area = area;
    if (area > 0) {
        middle = 1 / area * middle;
        // Moves the inertia from the origin to the common centre and scales it to the real mass. A
        // unit square centred at (3, 0) has area 1 and turning 9 + 1/6; less 9, and times a mass
        // of 6, that leaves 1.
        turning = data.mass * (turning / area - middle.LengthSquared());
    } else {
        turning = data.mass / 8;  // a disc one unit wide
    }
    data.center = _centreOfMass ? ToBox(*_centreOfMass) : middle;
    if (_inertia > 0) turning = _inertia;
    else turning += data.mass * (data.center - middle).LengthSquared();
    // SetMassData expects the inertia about the origin and takes this last term off again itself.
    data.I = turning + data.mass * data.center.LengthSquared();
    _body->SetMassData(&data);
    for (auto* edge = _body->GetJointList(); edge; edge = edge->next) OwnerOf<Joint>(*edge->joint)->Apply();
}

// ------------------------------------------------------------- motion

Vector2 Rigidbody::Velocity() const { return _body ? FromBox(_body->GetLinearVelocity()) : Vector2(); }
void Rigidbody::SetVelocity(Vector2 velocity) { Body().SetLinearVelocity(ToBox(velocity)); }
Vector2 Rigidbody::VelocityAt(Vector2 point) const { return _body ? FromBox(_body->GetLinearVelocityFromWorldPoint(ToBox(point))) : Vector2(); }
float Rigidbody::AngularVelocity() const { return _body ? _body->GetAngularVelocity() * RadiansToDegrees : 0; }
void Rigidbody::SetAngularVelocity(float speed) { Body().SetAngularVelocity(speed * DegreesToRadians); }

float Rigidbody::Rotation() const {
    if (!_body) return Object().Angle();
    if (Object().PoseVersion() == _seenPose) return _body->GetAngle() * RadiansToDegrees;
    const float turned = WrapAngle(Object().Angle() - _shown.angle * RadiansToDegrees);  // game code has just turned it
    // Only the turn is added, so whole turns survive: with body and _shown at 720 and the object
    // set to 10, the answer is 730.
    return _body->GetAngle() * RadiansToDegrees + turned;
}

// The true in these four calls wakes the body; Box2D ignores a push on a sleeping one, and on one
// that is not dynamic.
void Rigidbody::AddForce(Vector2 force) { Body().ApplyForceToCenter(ToBox(force), true); }
void Rigidbody::AddTorque(float torque) { Body().ApplyTorque(torque, true); }
void Rigidbody::AddImpulse(Vector2 impulse) { Body().ApplyLinearImpulseToCenter(ToBox(impulse), true); }
void Rigidbody::AddAngularImpulse(float impulse) { Body().ApplyAngularImpulse(impulse, true); }

void Rigidbody::SetGravityScale(float scale) {
    _gravityScale = scale;
    if (_body) _body->SetGravityScale(scale);
}

void Rigidbody::SetLinearDamping(float damping) {
    _linearDamping = damping;
    if (_body) _body->SetLinearDamping(damping);
}

void Rigidbody::SetAngularDamping(float damping) {
    _angularDamping = damping;
    if (_body) _body->SetAngularDamping(damping);
}

void Rigidbody::SetMaterial(Asset<PhysicsMaterial> material) {
    _material = std::move(material);
    for (auto* collider : _colliders) collider->ApplyMaterial();
}

void Rigidbody::Sleep() { Body().SetAwake(false); }
void Rigidbody::WakeUp() { Body().SetAwake(true); }
bool Rigidbody::IsAwake() const { return _body && _body->IsAwake(); }

void Rigidbody::SetCanSleep(bool canSleep) {
    _canSleep = canSleep;
    if (_body) _body->SetSleepingAllowed(canSleep);
}

// ------------------------------------------------------------- between object and body

void Rigidbody::FollowObject() {
    if (Object().PoseVersion() == _seenPose) return;
    const float turned = WrapAngle(Object().Angle() - _shown.angle * RadiansToDegrees);
    const auto moved = Object().Position().XY() - _shown.position;
    // A pose worked out again through a parent can differ by rounding alone, and a jump each time
    // would keep the body awake. _shown stays as it was, so small moves add up: two of 0.0003 make
    // 0.0006 and cause a jump.
    constexpr float rounding = 0.0005f;
    if (moved.Length() > rounding || std::abs(turned) > rounding * RadiansToDegrees) JumpToObject();
    else _seenPose = Object().PoseVersion();
}

void Rigidbody::JumpToObject() {
    const float turned = WrapAngle(Object().Angle() - _shown.angle * RadiansToDegrees);
    // The angle goes on from the old one by the wrapped difference, since the object's own angle
    // knows nothing of whole turns.
    _shown = {Object().Position().XY(), _shown.angle + turned * DegreesToRadians};
    // Otherwise an interpolated body would be drawn sliding over from its old place.
    _before = _shown;
    _seenPose = Object().PoseVersion();
    _hasJumped = true;
    WakeNeighbours(*_body);
    _body->SetTransform(ToBox(_shown.position), _shown.angle);
    _body->SetAwake(true);  // or it would not notice what it touches now
}

void Rigidbody::Show(float share) {
    // Here the object leads and the body follows, so nothing is written back.
    if (!_isSimulated || _type == BodyType::Static) return;
    Pose pose{FromBox(_body->GetPosition()), _body->GetAngle()};
    // With x at 1 before the step and 2 after it, a share of 0.25 shows 1.25.
    if (_isInterpolated) pose = {Lerp(_before.position, pose.position, share), Lerp(_before.angle, pose.angle, share)};
    if (pose == _shown && Object().PoseVersion() == _seenPose) return;  // the latter differs when its parent has just been moved
    _shown = pose;
    Object().SetPose({pose.position, Object().Position().z}, Quaternion::AboutZ(pose.angle * RadiansToDegrees));
    _seenPose = Object().PoseVersion();
    // SetPose has moved the colliders' objects too. Noting their versions keeps the next
    // BringUpToDate from taking this for a move by game code.
    for (auto* collider : _colliders) collider->_seenPose = collider->Object().PoseVersion();
}

void Rigidbody::BeginStep(float seconds) {
    if (_isInterpolated) _before = {FromBox(_body->GetPosition()), _body->GetAngle()};
    // From 350 to 10 degrees the wrapped way is 20, which in a step of 0.02 s needs 1000 degrees a
    // second.
    if (_targetRotation) SetAngularVelocity(WrapAngle(*_targetRotation - _body->GetAngle() * RadiansToDegrees) / seconds);
}

void Rigidbody::EndStep() {
    _hasJumped = false;
    if (!_targetRotation) return;
    _targetRotation.reset();
    // The speed was meant for one step only; left in place, it would carry the body past the
    // target.
    SetAngularVelocity(0);
}

}  // namespace Larkspur::Engine
