/*
 * Turns colliders into Box2D fixtures and keeps these in step with their objects. Attach picks the
 * body, either that of a Rigidbody on the object or above it or a static one of its own;
 * FindPlacing expresses the object's axes in that body's space; and Reshape lets the concrete
 * collider feed its outline to a ShapeBuilder and updates the fixtures from the result.
 * FollowObject compares layer and pose with those last seen and redoes just what changed. _body is
 * null while a collider is detached, and Detach has to see the same _rigidbody that Attach found.
 */
#include "Engine/Physics/Colliders.h"

#include "Engine/Basics/Log.h"
#include "Engine/Physics/Box2DTerms.h"
#include "Engine/Physics/ContactNotices.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Physics/Rigidbody.h"

namespace Larkspur::Engine {

/// Makes Box2D's shapes from outlines in the object's space; leaves out what has no extent.
class ShapeBuilder {
public:
    // Box2D's bodies have a position and an angle but no scale, so scale, mirroring and offset are
    // worked into the corners through the placing.
    explicit ShapeBuilder(const Collider::Placing& placing) : _placing(placing) {}

    void AddPolygon(std::vector<Vector2> corners) {
        float area = 0, longest = 0;
        for (auto& corner : corners) corner = _placing.Place(corner);
        for (std::size_t index = 0; index < corners.size(); ++index) {
            const auto& next = corners[(index + 1) % corners.size()];
            // The signed areas of a fan of triangles around the first corner add up to that of the
            // outline. A mirrored object turns the sign, which is why the test below uses the
            // absolute value.
            area += Cross(corners[index] - corners[0], next - corners[0]) / 2;
            longest = std::max(longest, (next - corners[index]).Length());
        }
        // Area over longest side measures thickness: for a box 4 long and 0.001 high it is 0.001,
        // which is less than Box2D's tolerance, so no shape is made. Set needs points that span a
        // real area.
        if (std::abs(area) <= longest * b2_linearSlop) return;
        std::vector<b2Vec2> points;
        for (const auto corner : corners) points.push_back(ToBox(corner));
        auto shape = std::make_unique<b2PolygonShape>();
        // Set builds the convex hull of the points, so their winding does not matter, but dents in
        // an outline are filled.
        shape->Set(points.data(), static_cast<int32>(points.size()));
        shapes.push_back(std::move(shape));
    }

    void AddBox(Vector2 centre, Vector2 size) {
        const auto half = size / 2;
        AddPolygon({centre - half, centre + Vector2{half.x, -half.y}, centre + half, centre + Vector2{-half.x, half.y}});
    }

    void AddCircle(Vector2 centre, float radius) {
        auto shape = std::make_unique<b2CircleShape>();
        shape->m_p = ToBox(_placing.Place(centre));
        // A circle cannot become an ellipse, so the larger of the two scales counts: radius 0.5
        // under a scale of (2, 1) becomes 1.
        shape->m_radius = radius * std::max(_placing.right.Length(), _placing.up.Length());
        if (shape->m_radius > 0) shapes.push_back(std::move(shape));
    }

    /// Box2D's lines hold up what is on their right.
    void AddLine(const std::vector<Vector2>& points) {
        std::vector<b2Vec2> corners;
        // Goes through the points backwards. A line drawn from left to right then runs from right
        // to left, and its right-hand side is the upper one.
        for (auto point = points.rbegin(); point != points.rend(); ++point) {
            const auto corner = ToBox(_placing.Place(*point));
            // CreateChain demands a minimum distance between neighbouring corners, so points
            // closer than this are merged into the one before.
            if (corners.empty() || b2Distance(corners.back(), corner) > 2 * b2_linearSlop) corners.push_back(corner);
        }
        if (corners.size() < 2) return;
        auto shape = std::make_unique<b2ChainShape>();
        shape->CreateChain(corners.data(), static_cast<int32>(corners.size()), corners.front(), corners.back());  // the ends: see JoinGround
        shapes.push_back(std::move(shape));
    }

    std::vector<std::unique_ptr<b2Shape>> shapes;

private:
    Collider::Placing _placing;
};

void BoxCollider::Build(ShapeBuilder& shapes) const { shapes.AddBox(Offset(), _size); }
void CircleCollider::Build(ShapeBuilder& shapes) const { shapes.AddCircle(Offset(), _radius); }

void CapsuleCollider::Build(ShapeBuilder& shapes) const {
    // A size of (1, 3) gives radius 0.5 and length 2: circles at 1 above and 1 below the offset,
    // with a box 2 high between them. At equal sides the length is 0, and AddBox leaves the box
    // out.
    const bool isUpright = _size.y > _size.x;
    const float radius = std::min(_size.x, _size.y) / 2, length = std::abs(_size.x - _size.y);
    const auto end = isUpright ? Vector2{0, length / 2} : Vector2{length / 2, 0};
    // Box2D gives polygons a skin, but not circles: without it the top would have steps.
    const auto straight = isUpright ? Vector2{2 * (radius - b2_polygonRadius), length} : Vector2{length, 2 * (radius - b2_polygonRadius)};
    // The box would have no width left once the skin is taken off, so such a thin capsule gets no
    // shape at all.
    if (radius <= b2_polygonRadius) return;
    shapes.AddBox(Offset(), straight);
    shapes.AddCircle(Offset() - end, radius);
    shapes.AddCircle(Offset() + end, radius);
}

void PolygonCollider::Build(ShapeBuilder& shapes) const {
    // Fewer than three points make no shape and no message; too many are reported and make no
    // shape either.
    if (_points.size() <= b2_maxPolygonVertices) {
        if (_points.size() > 2) shapes.AddPolygon(_points);
    } else {
        LogError("The polygon collider of \"{0}\" has {1} points; 8 are the most.", Object().Name(), _points.size());
    }
}

void EdgeCollider::Build(ShapeBuilder& shapes) const { shapes.AddLine(_points); }

// ------------------------------------------------------------- life

void Collider::OnEnabled() {
    // Stays set after the collider is disabled, because OnDestroyed still needs it. It is null if
    // the collider was never enabled.
    _world = &PhysicsWorld::Current();
    Attach();
}

void Collider::OnDisabled() { Detach(); }

void Collider::OnParentChanged() {
    // A new parent matters here only if it brings another Rigidbody. Otherwise the body stays and
    // FollowObject deals with the changed pose.
    if (!IsRunning() || Object().GetComponentInParent<Rigidbody>() == _rigidbody) return;
    Detach();
    Attach();
}

void Collider::OnDestroyed() {
    if (_world) _world->_notices->Forget(*this);
}

void Collider::Attach() {
    _rigidbody = Object().GetComponentInParent<Rigidbody>();
    if (_rigidbody) {
        _body = &_rigidbody->Body();
        _rigidbody->_colliders.push_back(this);
    } else {
        // A body definition is static by default, which suits a collider without a Rigidbody. Its
        // pose is set here; scale goes into the shapes.
        b2BodyDef standing;
        standing.position = ToBox(Object().Position().XY());
        standing.angle = Object().Angle() * DegreesToRadians;
        _body = _world->_box->CreateBody(&standing);
        _world->_standing.push_back(this);
    }
    _seenLayer = Object().layer;
    // The order counts: FindPlacing needs _rigidbody, and Reshape needs both _placing and _body.
    // Storing layer and pose version here keeps the next FollowObject from doing the work again.
    _placing = FindPlacing();
    _seenPose = Object().PoseVersion();
    Reshape();
    // Comes after Reshape, as it asks the new fixtures for their boxes. A disabled body has none
    // of these in Box2D, so it is left out.
    if (_body->GetType() != b2_dynamicBody && _body->IsEnabled()) WakeSurroundings();
}

void Collider::Detach() {
    // The body of a Rigidbody is shared with other colliders, so just the fixtures of this one go
    // and the mass is worked out again. A body of its own is destroyed as a whole, which takes its
    // fixtures along; the pointers to them are then cleared below.
    if (_rigidbody) {
        for (auto* fixture : _fixtures) _body->DestroyFixture(fixture);
        std::erase(_rigidbody->_colliders, this);
        _rigidbody->ApplyMass();
    } else {
        _world->_box->DestroyBody(_body);
        std::erase(_world->_standing, this);
    }
    _fixtures.clear();
    _body = nullptr;
    _rigidbody = nullptr;
    _world->_notices->Settle();
}

// ------------------------------------------------------------- shape

Vector2 Collider::Placing::Place(Vector2 point) const { return right * point.x + up * point.y + origin; }

bool Collider::Placing::IsCloseTo(const Placing& other) const {
    // Turning world positions back into the body's space leaves small rounding errors. Without
    // this margin a body that merely moves or turns could have its shapes rebuilt again and again.
    constexpr float rounding = 0.0005f;
    return (right - other.right).Length() < rounding && (up - other.up).Length() < rounding && (origin - other.origin).Length() < rounding;
}

// Takes the body's position off and turns back by its angle, while the scale stays in the axes.
// With the body at (5, 0) turned by 90 degrees, a collider's object at (5, 2) is (0, 2) away,
// which becomes (2, 0) in the body's space.
Collider::Placing Collider::FindPlacing() const {
    const auto& body = _rigidbody ? _rigidbody->Object() : Object();
    const auto& world = Object().WorldMatrix();
    const auto toBody = [angle = -body.Angle()](Vector2 v) { return v.Rotated(angle); };
    return {toBody(world.right.XY()), toBody(world.up.XY()), toBody(world.origin.XY() - body.Position().XY())};
}

void Collider::Reshape() {
    ShapeBuilder builder(_placing);
    Build(builder);
    auto& shapes = builder.shapes;
    // Shapes of the same kind are changed in place: a wheel that grows keeps its grip on the road.
    bool areAlike = shapes.size() == _fixtures.size();
    for (std::size_t index = 0; areAlike && index < shapes.size(); ++index) {
        auto* old = _fixtures[index]->GetShape();
        // Chains are made anew each time. Polygons must also have the same number of corners to be
        // changed in place.
        areAlike = shapes[index]->GetType() == old->GetType() && old->GetType() != b2Shape::e_chain;
        if (areAlike && old->GetType() == b2Shape::e_polygon) {
            areAlike = static_cast<b2PolygonShape*>(old)->m_count == static_cast<b2PolygonShape*>(shapes[index].get())->m_count;
        }
    }
    if (areAlike) {
        for (std::size_t index = 0; index < shapes.size(); ++index) {
            auto* shape = _fixtures[index]->GetShape();
            if (shape->GetType() == b2Shape::e_circle) *static_cast<b2CircleShape*>(shape) = *static_cast<b2CircleShape*>(shapes[index].get());
            else *static_cast<b2PolygonShape*>(shape) = *static_cast<b2PolygonShape*>(shapes[index].get());
        }
        _body->SetTransform(_body->GetPosition(), _body->GetAngle());  // finds its surroundings again
    } else {
        for (auto* fixture : _fixtures) _body->DestroyFixture(fixture);
        _fixtures.clear();
        // CreateFixture copies the shape, so the builder's own may go when this function ends. The
        // definition gives no density; the body's mass is left to ApplyMass below.
        for (const auto& shape : shapes) {
            b2FixtureDef definition;
            definition.shape = shape.get();
            definition.isSensor = _isTrigger;
            definition.userData.pointer = reinterpret_cast<uintptr_t>(this);
            _fixtures.push_back(_body->CreateFixture(&definition));
            // A new chain has its own ends as neighbours, so the ground counts as not joined until
            // that is done again.
            if (shape->GetType() == b2Shape::e_chain) _world->_isGroundJoined = false;
        }
        ApplyMaterial();
    }
    if (_rigidbody) _rigidbody->ApplyMass();
}

/// What sleeps where a collider appears would not notice it.
void Collider::WakeSurroundings() {
    // Goes by bounding boxes, so bodies that are merely close are woken as well; returning true
    // continues the query.
    struct Alarm : b2QueryCallback {
        bool ReportFixture(b2Fixture* fixture) override {
            fixture->GetBody()->SetAwake(true);
            return true;
        }
    } alarm;
    for (auto* fixture : _fixtures) {
        for (int32 child = 0; child < fixture->GetShape()->GetChildCount(); ++child) _world->_box->QueryAABB(&alarm, fixture->GetAABB(child));
    }
}

void Collider::SetTrigger(bool isTrigger) {
    if (_isTrigger == isTrigger) return;
    _isTrigger = isTrigger;
    // While detached it is enough to keep the flag, as Reshape reads it when the fixtures are
    // made.
    if (!_body) return;
    Detach();  // begins anew, in contacts and in mass
    Attach();
}

void Collider::SetMaterial(Asset<PhysicsMaterial> material) {
    _material = std::move(material);
    ApplyMaterial();
}

void Collider::ApplyMaterial() {
    if (!_body) return;
    // The collider's own material comes first, then that of the Rigidbody; with neither, the
    // values of a default PhysicsMaterial apply.
    const auto& named = _material || !_rigidbody ? _material : _rigidbody->Material();
    const auto material = named ? *named : PhysicsMaterial();
    for (auto* fixture : _fixtures) {
        fixture->SetFriction(material.friction);
        fixture->SetRestitution(material.bounciness);
    }
    for (auto* edge = _body->GetContactList(); edge; edge = edge->next) {  // contacts keep what they began with
        edge->contact->ResetFriction();
        edge->contact->ResetRestitution();
    }
}

void Collider::FollowObject() {
    // Checked before the pose, because a change of layer need not change the pose version and
    // would be missed after the early return. Refilter makes Box2D decide anew which existing
    // contacts may stay.
    if (Object().layer != _seenLayer) {
        _seenLayer = Object().layer;
        for (auto* fixture : _fixtures) fixture->Refilter();
    }
    if (Object().PoseVersion() == _seenPose) return;
    _seenPose = Object().PoseVersion();
    // When body and collider move together, the pose version changes but the placing does not, so
    // the shapes are left alone.
    if (const auto placing = FindPlacing(); !placing.IsCloseTo(_placing)) {
        _placing = placing;
        Reshape();
    }
    // The rest moves the body, which is this collider's business only when the body is its own.
    if (_rigidbody) return;
    const auto position = ToBox(Object().Position().XY());
    const float angle = Object().Angle() * DegreesToRadians;
    if (position == _body->GetPosition() && angle == _body->GetAngle()) return;
    // Comes before the move, while the contacts are still those of the old place. Otherwise a
    // sleeping body that rested there could stay hanging in the air.
    WakeNeighbours(*_body);
    _body->SetTransform(position, angle);
    if (!_fixtures.empty() && _fixtures.front()->GetType() == b2Shape::e_chain) _world->_isGroundJoined = false;
}

// ------------------------------------------------------------- questions

bool Collider::IsTouching(unsigned layers) const {
    if (!_body || (_rigidbody && _rigidbody->_hasJumped)) return false;  // Box2D still knows the contacts of the old place
    for (auto* edge = _body->GetContactList(); edge; edge = edge->next) {
        if (!edge->contact->IsTouching()) continue;
        auto* one = edge->contact->GetFixtureA();
        auto* other = edge->contact->GetFixtureB();
        if (OwnerOf<Collider>(*one) != this) std::swap(one, other);
        // On a shared body the contact may belong to a sibling collider, in which case neither
        // side is this one. Triggers on either side do not count as touching.
        if (OwnerOf<Collider>(*one) != this || one->IsSensor() || other->IsSensor()) continue;
        if (layers >> OwnerOf<Collider>(*other)->Object().layer & 1) return true;
    }
    return false;
}

}  // namespace Larkspur::Engine
