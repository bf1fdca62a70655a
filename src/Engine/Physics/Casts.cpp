// What lies on the way of a ray, circle or box: the casts of PhysicsWorld.
#include <box2d/b2_distance.h>

#include <algorithm>

#include "Engine/Physics/Box2DTerms.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/PhysicsWorld.h"

namespace Larkspur::Engine {
namespace {

struct Wanted {
    unsigned layers;
    Triggers triggers;
    // The layers are a bit mask: a collider on layer 3 passes when the bit of value 8 is set. The
    // shift binds tighter than the &.
    bool operator()(b2Fixture& fixture) const {
        return (layers >> OwnerOf<Collider>(fixture)->Object().layer & 1) && (triggers == Triggers::Included || !fixture.IsSensor());
    }
};

/// Collects the fixtures near an area.
struct NearbyFixtures : b2QueryCallback {
    // The query runs right here, so the fixtures are complete once the object exists. It compares
    // bounding boxes, which Box2D keeps somewhat larger than the shapes; callers have to test the
    // shapes themselves.
    NearbyFixtures(const b2World& world, const b2AABB& area, Wanted wanted) : wanted(wanted) { world.QueryAABB(this, area); }
    bool ReportFixture(b2Fixture* fixture) override {
        // A line is reported once for each of its parts.
        if (wanted(*fixture) && std::ranges::find(fixtures, fixture) == fixtures.end()) fixtures.push_back(fixture);
        return true;
    }
    Wanted wanted;
    std::vector<b2Fixture*> fixtures;
};

struct RayHits : b2RayCastCallback {
    RayHits(Wanted wanted, float distance) : wanted(wanted), distance(distance) {}
    // Box2D goes by the returned number: -1 ignores this fixture, and 1 goes on with the ray at
    // full length. So all hits are gathered, in no particular order.
    float ReportFixture(b2Fixture* fixture, const b2Vec2& point, const b2Vec2& normal, float fraction) override {
        if (!wanted(*fixture)) return -1;
        Add({OwnerOf<Collider>(*fixture), FromBox(point), FromBox(normal), fraction * distance});
        return 1;
    }
    /// The nearest hit of each collider counts.
    void Add(const CastHit& hit) {
        // A collider can be hit several times, for instance a capsule, which is made of a box and
        // two circles.
        const auto known = std::ranges::find(hits, hit.collider, &CastHit::collider);
        if (known == hits.end()) hits.push_back(hit);
        else if (hit.distance < known->distance) *known = hit;
    }
    Wanted wanted;
    float distance;
    std::vector<CastHit> hits;
};

}  // namespace

std::vector<CastHit> PhysicsWorld::CastRayThrough(Vector2 start, Vector2 direction, float distance, unsigned layers, Triggers triggers) {
    BringUpToDate();
    const auto way = direction.Normalized();
    RayHits ray({layers, triggers}, distance);
    const auto from = ToBox(start), to = ToBox(start + way * distance);
    // Box2D demands a ray with some length. With a zero direction or distance just the test at the
    // starting point below remains.
    if (b2DistanceSquared(from, to) > 0) _box->RayCast(&ray, from, to);
    // Box2D's ray does not report a shape that it starts inside, so these are looked up
    // separately. They count as hit at distance 0, with a normal that points back against the way.
    for (auto* fixture : NearbyFixtures(*_box, {from, from}, ray.wanted).fixtures) {
        if (fixture->TestPoint(from)) ray.Add({OwnerOf<Collider>(*fixture), start, -way, 0});
    }
    // CastRay takes the first entry as the nearest and relies on this order.
    std::ranges::sort(ray.hits, {}, &CastHit::distance);
    return ray.hits;
}

CastHit PhysicsWorld::CastRay(Vector2 start, Vector2 direction, float distance, unsigned layers, Triggers triggers) {
    const auto hits = CastRayThrough(start, direction, distance, layers, triggers);
    // A CastHit as built by default stands for nothing hit.
    return hits.empty() ? CastHit() : hits.front();
}

CastHit PhysicsWorld::CastCircle(Vector2 start, float radius, Vector2 direction, float distance, unsigned layers, Triggers triggers) {
    b2CircleShape circle;
    circle.m_radius = radius;
    return CastShape(circle, start, direction, distance, layers, triggers);
}

CastHit PhysicsWorld::CastBox(Vector2 start, Vector2 size, Vector2 direction, float distance, unsigned layers, Triggers triggers) {
    b2PolygonShape box;
    // Box2D wants half the sizes: a box of 2 by 1 is given as 1 and 0.5.
    box.SetAsBox(size.x / 2, size.y / 2);
    return CastShape(box, start, direction, distance, layers, triggers);
}

CastHit PhysicsWorld::CastShape(const b2Shape& shape, Vector2 start, Vector2 direction, float distance, unsigned layers, Triggers triggers) {
    BringUpToDate();
    const auto way = direction.Normalized();
    b2ShapeCastInput input;
    // The cast shape is B, the one that moves; each fixture in turn becomes A, which stands still.
    input.proxyB.Set(&shape, 0);
    input.transformB.Set(ToBox(start), 0);
    input.translationB = ToBox(way * distance);

    // The boxes at the start and at the end, joined, cover the whole way, since the shape moves
    // straight and does not turn.
    b2AABB area, end;
    shape.ComputeAABB(&area, input.transformB, 0);
    end = {area.lowerBound + input.translationB, area.upperBound + input.translationB};
    area.Combine(end);

    CastHit first;
    for (auto* fixture : NearbyFixtures(*_box, area, {layers, triggers}).fixtures) {
        input.transformA = fixture->GetBody()->GetTransform();
        for (int32 child = 0; child < fixture->GetShape()->GetChildCount(); ++child) {
            // A chain has one child for each of its edges; this skips those far from the way
            // before the costlier tests.
            if (!b2TestOverlap(fixture->GetAABB(child), area)) continue;
            CastHit hit{OwnerOf<Collider>(*fixture), start, -way, 0};
            // A shape that overlaps from the start keeps the values set above: the starting point
            // and distance 0. The others are cast.
            if (!b2TestOverlap(fixture->GetShape(), child, &shape, 0, input.transformA, input.transformB)) {
                input.proxyA.Set(fixture->GetShape(), child);
                b2ShapeCastOutput output;
                if (!b2ShapeCast(&output, &input)) continue;
                hit.point = FromBox(output.point);
                hit.normal = FromBox(output.normal);
                // Lambda is the share of the way that was covered: 0.25 of a distance of 8 is 2.
                hit.distance = output.lambda * distance;
            }
            // The search goes on through all fixtures, as they come in no order of distance. Of
            // two equally near hits the first found stays.
            if (!first || hit.distance < first.distance) first = hit;
        }
    }
    return first;
}

}  // namespace Larkspur::Engine
