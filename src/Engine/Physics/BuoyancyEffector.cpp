/*
 * Works out what water does to the dynamic bodies that touch it. While enabled, an effector is
 * listed among the waters of the PhysicsWorld. Push walks the contacts of the water's collider,
 * cuts each touching shape at the surface with WetPartOf, and turns the wet area and its centre
 * into lift, drag and current. Each fixture is handled by itself, so a body with several shapes
 * receives the sum of their forces.
 */
#include "Engine/Physics/BuoyancyEffector.h"

#include <algorithm>

#include "Engine/Math/Random.h"
#include "Engine/Physics/Box2DTerms.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Physics/Rigidbody.h"

namespace Larkspur::Engine {
namespace {

struct WetPart {
    float area = 0;
    b2Vec2 centre{0, 0};
};

/// The part of a circle below a level: a disc without its upper cap.
WetPart WetPartOf(const b2CircleShape& circle, const b2Transform& transform, float level) {
    const auto middle = b2Mul(transform, circle.m_p);
    // The height is the level seen from the middle, held between -radius and radius, so a disc
    // fully above gives area 0 and one fully below gives the whole disc.
    const float radius = circle.m_radius, height = std::clamp(level - middle.y, -radius, radius);
    const float halfWidth = std::sqrt(radius * radius - height * height);
    // Half a disc below the level plus or minus the strip up to it. With radius 1 and the level at
    // the middle the area is 1.57, and the centre lies 2 / (3 * 1.57) = 0.42 below the middle.
    const float area = radius * radius * (b2_pi / 2 + std::asin(height / radius)) + height * halfWidth;
    if (area <= 0) return {};
    return {area, {middle.x, middle.y - 2 * halfWidth * halfWidth * halfWidth / (3 * area)}};
}

/// The part of a polygon below a level, as a fan of triangles.
WetPart WetPartOf(const b2PolygonShape& polygon, const b2Transform& transform, float level) {
    // Keeps the corners at or below the level and adds a point where an edge crosses it. A unit
    // square from y = 0 to 1 with the level at 0.25 leaves (0, 0), (1, 0), (1, 0.25), (0, 0.25).
    // An edge that crosses has ends of different height, so the division is never by 0.
    std::vector<b2Vec2> corners;
    for (int32 index = 0; index < polygon.m_count; ++index) {
        const auto here = b2Mul(transform, polygon.m_vertices[index]), next = b2Mul(transform, polygon.m_vertices[(index + 1) % polygon.m_count]);
        if (here.y <= level) corners.push_back(here);
        if ((here.y <= level) != (next.y <= level)) corners.push_back(here + (level - here.y) / (next.y - here.y) * (next - here));
    }
    WetPart part;
    for (std::size_t index = 2; index < corners.size(); ++index) {
        const float area = b2Cross(corners[index - 1] - corners[0], corners[index] - corners[0]) / 2;
        part.area += area;
        part.centre += area / 3 * (corners[0] + corners[index - 1] + corners[index]);
    }
    if (part.area > 0) part.centre = 1 / part.area * part.centre;
    return part;
}

}  // namespace

void BuoyancyEffector::OnEnabled() { PhysicsWorld::Current()._waters.push_back(this); }
void BuoyancyEffector::OnDisabled() { std::erase(PhysicsWorld::Current()._waters, this); }

void BuoyancyEffector::Push(Vector2 gravity) {
    const auto* water = Object().GetComponent<Collider>();
    if (!water || !water->_body) return;
    // One point gives the level, so the surface stays horizontal even when the object is turned.
    const float level = Object().ToWorld({0, surfaceLevel}).y;
    for (auto* edge = water->_body->GetContactList(); edge; edge = edge->next) {
        auto* one = edge->contact->GetFixtureA();
        auto* fixture = edge->contact->GetFixtureB();
        if (OwnerOf<Collider>(*one) != water) std::swap(one, fixture);
        auto& body = *fixture->GetBody();
        // The body of the water may carry other colliders too; after the swap, contacts that
        // belong to those are still to be skipped.
        if (!edge->contact->IsTouching() || OwnerOf<Collider>(*one) != water || fixture->IsSensor() || body.GetType() != b2_dynamicBody) continue;

        WetPart part;
        if (fixture->GetType() == b2Shape::e_circle) part = WetPartOf(*static_cast<b2CircleShape*>(fixture->GetShape()), body.GetTransform(), level);
        else if (fixture->GetType() == b2Shape::e_polygon) part = WetPartOf(*static_cast<b2PolygonShape*>(fixture->GetShape()), body.GetTransform(), level);
        if (part.area <= 0) continue;

        const float bodyArea = OwnerOf<Rigidbody>(body)->Area(), share = part.area / bodyArea;
        // Light things lie a third deep instead of being shot out of the water.
        const float lift = std::min(density, 3 * body.GetMass() / bodyArea);
        auto force = -lift * part.area * ToBox(gravity);
        // Uses the speed at the wet centre, which includes the body's turning. The mass as a
        // factor makes light and heavy things slow down alike.
        force -= linearDrag * share * body.GetMass() * body.GetLinearVelocityFromWorldPoint(part.centre);
        if (flowMagnitude != 0) {
            // Drawn anew for each fixture at each call, which makes the current uneven.
            const float strength = flowMagnitude + Randomness().Number(-flowVariation, flowVariation);
            force += ToBox(Vector2{strength, 0}.Rotated(flowAngle));
        }
        body.ApplyForce(force, part.centre, true);
        body.ApplyTorque(-angularDrag * share * OwnerOf<Rigidbody>(body)->Inertia() * body.GetAngularVelocity(), true);
    }
}

}  // namespace Larkspur::Engine
