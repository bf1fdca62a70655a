/*
 * Drives a Box2D world from the main loop and keeps it in agreement with the scene objects. Each
 * of the three loop callbacks first lets bodies and colliders follow what game code has moved,
 * then writes the bodies' poses back to their objects. A physics step makes missing joints,
 * pushes, steps and shows the result before it breaks joints and delivers notices, so listeners
 * find objects where the step left them. Two flags put off sorting the bodies and joining the
 * ground until the next use.
 */
#include "Engine/Physics/PhysicsWorld.h"

#include <algorithm>
#include <stdexcept>

#include "Engine/Physics/Box2DTerms.h"
#include "Engine/Physics/BuoyancyEffector.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/ContactNotices.h"
#include "Engine/Physics/Joints.h"
#include "Engine/Physics/Rigidbody.h"

namespace Larkspur::Engine {

// Box2D keeps raw pointers to the notices. They are declared before the world in the class and so
// outlive it.
PhysicsWorld::PhysicsWorld() : _notices(std::make_unique<ContactNotices>()), _box(std::make_unique<b2World>(b2Vec2(0, -9.81f))) {
    _box->SetContactListener(_notices.get());
    _box->SetContactFilter(_notices.get());
    const b2BodyDef standing;
    _fixedPoint = _box->CreateBody(&standing);
}

PhysicsWorld::~PhysicsWorld() = default;

PhysicsWorld& PhysicsWorld::Current() {
    if (auto* world = MainLoop::Current().Find<PhysicsWorld>()) return *world;
    throw std::logic_error("bodies, colliders and joints need a PhysicsWorld in the main loop");
}

Vector2 PhysicsWorld::Gravity() const { return FromBox(_box->GetGravity()); }

void PhysicsWorld::SetGravity(Vector2 gravity) {
    if (gravity == Gravity()) return;
    _box->SetGravity(ToBox(gravity));
    // Box2D does not wake sleeping bodies when gravity changes; without this they would hang where
    // they are.
    for (auto* body : _bodies) body->WakeUp();
}

// ------------------------------------------------------------- the step

void PhysicsWorld::OnFixedUpdate() {
    BringUpToDate();
    // The last frame may have left interpolated objects between two steps; a share of 1 puts them
    // where their bodies are.
    ShowBodies(1);
}

void PhysicsWorld::OnPhysicsStep(float seconds) {
    BringUpToDate();
    for (auto* joint : _joints) {
        // There is none before the first making, and again none after one of its bodies was
        // destroyed.
        if (!joint->_joint) joint->TryMake();
    }
    for (auto* water : _waters) water->Push(Gravity());
    for (auto* body : _bodies) body->BeginStep(seconds);
    // Fewer iterations let the engine pull weaker and bridges sag.
    constexpr int velocityIterations = 20, positionIterations = 10;
    _box->Step(seconds, velocityIterations, positionIterations);
    for (auto* body : _bodies) body->EndStep();
    ShowBodies(1);

    _notices->Settle();
    BreakJoints(seconds);
    _notices->Deliver();
}

void PhysicsWorld::OnUpdate() {
    BringUpToDate();
    ShowBodies(Time().StepShare());
}

void PhysicsWorld::BreakJoints(float seconds) {
    _lastStep = seconds;
    std::vector<Joint*> broken;
    for (auto* joint : _joints) {
        if (joint->_breakForce == Joint::Unbreakable || !joint->_joint || !joint->_joint->IsEnabled()) continue;
        // A limit of 0 or less breaks at once, whatever the load; a force just equal to a positive
        // limit still holds.
        if (joint->_breakForce <= 0 || joint->ReactionForce().Length() > joint->_breakForce) broken.push_back(joint);
    }
    for (auto* joint : broken) {
        joint->SetEnabled(false);
        joint->Destroy();
        _notices->AddJointBreak(*joint);
    }
}

// ------------------------------------------------------------- objects and bodies

void PhysicsWorld::BringUpToDate() {
    for (auto* body : _bodies) {
        body->FollowObject();
        for (auto* collider : body->_colliders) collider->FollowObject();
    }
    for (auto* collider : _standing) collider->FollowObject();
    // Comes after the moves, because seams are found by comparing world positions.
    if (!_isGroundJoined) JoinGround();
}

void PhysicsWorld::ShowBodies(float share) {
    if (!_areBodiesInOrder) {
        // Parents first: moving them takes their children along.
        std::ranges::sort(_bodies, {}, &Rigidbody::_depth);
        _areBodiesInOrder = true;
    }
    for (auto* body : _bodies) body->Show(share);
}

/// Tells the ends of ground lines what comes next, so that nothing catches on the seam. A free end is a corner that falls off.
void PhysicsWorld::JoinGround() {
    _isGroundJoined = true;
    struct Line {
        b2ChainShape* shape;
        const b2Body* body;
        // Negative indices count from the end: with 5 points, At(-1) is point 4 and At(-2) point
        // 3.
        b2Vec2 At(int index) const { return body->GetWorldPoint(shape->m_vertices[index < 0 ? shape->m_count + index : index]); }
    };
    std::vector<Line> lines;
    for (auto* body = _box->GetBodyList(); body; body = body->GetNext()) {
        for (auto* fixture = body->GetFixtureList(); fixture; fixture = fixture->GetNext()) {
            if (fixture->GetType() == b2Shape::e_chain) lines.push_back({static_cast<b2ChainShape*>(fixture->GetShape()), body});
        }
    }
    const auto meet = [](b2Vec2 one, b2Vec2 other) { return b2DistanceSquared(one, other) < 0.02f * 0.02f; };
    for (const auto& line : lines) {
        // Their points run from right to left: what lies under the ground is to the left of the way.
        const auto down = [](b2Vec2 from, b2Vec2 to) { return b2Cross(1.0f, to - from); };
        // For a line from (1, 0) to (0, 0) down gives (0, -1), so the free ends get the neighbours
        // (1, -1) and (0, -1).
        b2Vec2 previous = line.At(0) + down(line.At(0), line.At(1)), next = line.At(-1) + down(line.At(-2), line.At(-1));
        for (const auto& other : lines) {
            if (&other == &line) continue;
            // Where another line ends at this one's start, its last point but one comes before the
            // seam; the seam point itself would give an edge without length.
            if (meet(line.At(0), other.At(-1))) previous = other.At(-2);
            if (meet(line.At(-1), other.At(0))) next = other.At(1);
        }
        // Box2D keeps these neighbours in the space of the body, while the search above works in
        // world space.
        line.shape->m_prevVertex = line.body->GetLocalPoint(previous);
        line.shape->m_nextVertex = line.body->GetLocalPoint(next);
    }
}

}  // namespace Larkspur::Engine
