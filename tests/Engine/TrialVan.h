/*
 * Assembles a body, two wheels on sprung joints and a roof rack that is fixed to the body, and
 * stacks parcels on the rack by springs. The constructor builds the van, AddParcel puts one more
 * cube on top at each call, and Drive sets the wheel motors for the coming step. The parts are
 * components of scene objects and the class keeps only plain pointers to them, so it must not be
 * used once those objects are gone.
 */
#pragma once
// A van on a road, built from the engine's components alone, with the masses and measures of the game's own. Its driver knows only
// gas and brake. For tests and benchmarks of the physics.
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/Joints.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Physics/Rigidbody.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {

// The position is one in the world, even for a child: callers add the place of the parent
// themselves.
inline SceneObject& MakeObject(const char* name, Vector2 position, const char* layer = "Default", SceneObject* parent = nullptr) {
    auto& object = SceneObject::Create(name, parent);
    object.layer = LayerNumber(layer);
    object.SetPosition(position);
    return object;
}

// The object stands at the origin, so the points are positions in the world.
inline EdgeCollider& MakeRoad(std::vector<Vector2> points) {
    auto& road = MakeObject("Road", {}, "Road").AddComponent<EdgeCollider>();
    road.SetPoints(std::move(points));
    road.SetMaterial("road");
    return road;
}

struct VanTuning {
    float motorSpeed, grip, suspension;
};
// The second is higher in all three values, so the pair spans the range from a weak van to a
// strong one.
constexpr VanTuning FirstLevel{1010, 0.6f, 3.5f}, LastLevel{1840, 1.3f, 5.5f};

class TrialVan {
public:
    // The tuning is stored before the body runs, because AddWheel reads it. A wheel reaches down
    // to 0.54 + 0.49 = 1.03 below the position, so the van has to start higher than that above the
    // road.
    TrialVan(Vector2 position, VanTuning tuning) : _tuning(tuning) {
        auto& van = MakeObject("Van", position, "Body");
        body = &van.AddComponent<Rigidbody>();
        body->SetMass(88);
        body->SetCentreOfMass({0, -0.3f});
        body->SetInertia(60);
        body->SetMaterial("van-body");
        // The outline runs anticlockwise, with its two lower corners cut off. The two boxes that
        // follow are stacked on its upper edge at 0.55 and end at 1.64.
        van.AddComponent<PolygonCollider>().SetPoints({{-1.65f, -0.45f}, {1.7f, -0.45f}, {1.9f, -0.25f}, {1.9f, 0.55f}, {-1.85f, 0.55f}, {-1.85f, -0.25f}});
        AddBox(van, {-1.8f, 0.55f}, {0.95f, 1.37f});
        AddBox(van, {-1.4f, 1.37f}, {0.6f, 1.64f});
        back = &AddWheel(van, -1.13f);
        front = &AddWheel(van, 1.13f);

        // The deck is 0.085 high around 1.7, so its lower side is at 1.6575, just clear of the
        // upper box.
        auto& rackObject = MakeObject("RoofRack", position + Vector2{-0.4f, 1.7f}, "Body", &van);
        rack = &rackObject.AddComponent<Rigidbody>();
        rack->SetMass(1);
        auto& deck = rackObject.AddComponent<BoxCollider>();
        deck.SetSize({2 - 0.015f, 0.1f - 0.015f});
        deck.SetMaterial("roof-rack");
        rackObject.AddComponent<FixedJoint>().SetConnectedBody(body);
    }

    /// Before every step: gas brings the wheels up to speed within a second and lets go at nine tenths of it.
    void Drive(bool gas, bool brake) {
        // The back wheel alone decides for both. At a motor speed of 1010 the pull ends above 909.
        // The absolute value is needed because driving forwards turns the wheels at a negative
        // speed.
        const bool isPulling = gas && !brake && std::abs(back->Speed()) <= 0.9f * _tuning.motorSpeed;
        for (auto* wheel : {back, front}) {
            const float speed = wheel->Speed();
            // With neither gas nor brake the motors are off, and the wheels roll freely.
            wheel->SetMotorOn(brake || isPulling);
            if (brake) wheel->SetMotor({0, 800});
            else if (isPulling) wheel->SetMotor({speed + (-_tuning.motorSpeed - speed) * Time().fixedStep, 800});
        }
    }

    /// A cube on the stack, held to what is below it.
    Rigidbody& AddParcel() {
        constexpr float size = 0.76f;
        auto& below = parcels.empty() ? *rack : *parcels.back();
        // Half the height of what lies below: 0.05 for the rack, 0.38 for a parcel. The first cube
        // is centred 0.43 above the rack, each further one 0.76 above the last.
        const float halfBelow = parcels.empty() ? 0.05f : size / 2;
        auto& object = MakeObject("Parcel", below.Object().Position().XY() + Vector2{0, halfBelow + size / 2}, "Parcel");
        auto& parcel = object.AddComponent<Rigidbody>();
        parcel.SetMass(0.5f);
        parcel.SetGravityScale(0.5f);
        // Damping this strong all but keeps a parcel from turning.
        parcel.SetAngularDamping(1e6f);
        parcel.SetMaterial("parcel");
        // A little smaller than the spacing, so neighbours start with a gap of 0.015 and do not
        // overlap.
        object.AddComponent<BoxCollider>().SetSize({size - 0.015f, size - 0.015f});
        auto& joint = object.AddComponent<SpringJoint>();
        // The spring holds the middle of the lower side, where the cube rests on the one below.
        joint.SetAnchor({0, -size / 2});
        joint.SetConnectedBody(&below);
        joint.SetSpring(25, 0.7f);
        // The two joined bodies must still collide, or the parcel could sink into what carries it.
        joint.SetBodiesColliding(true);
        // The next call takes the last entry as its base, so the order of the list is the order of
        // the stack from the rack upwards.
        parcels.push_back(&parcel);
        return parcel;
    }

    Rigidbody* body;
    Rigidbody* rack;
    WheelJoint* back;
    WheelJoint* front;
    std::vector<Rigidbody*> parcels;

private:
    // Turns two opposite corners into a centre and a size: (-1.8, 0.55) and (0.95, 1.37) become
    // (-0.425, 0.96) and 2.75 by 0.82.
    static void AddBox(SceneObject& object, Vector2 low, Vector2 high) {
        auto& box = object.AddComponent<BoxCollider>();
        box.SetOffset((low + high) / 2);
        box.SetSize(high - low);
    }

    WheelJoint& AddWheel(SceneObject& van, float x) {
        // Serves both as the distance in the world and as the anchor on the van. The two agree
        // only while the van is not rotated, as is the case during construction.
        const Vector2 place{x, -0.54f};
        auto& wheel = MakeObject("Wheel", van.Position().XY() + place, "Wheel", &van);
        auto& wheelBody = wheel.AddComponent<Rigidbody>();
        wheelBody.SetMass(5);
        wheelBody.SetAngularDamping(1);
        Asset<PhysicsMaterial> tyre("van-wheel");
        // The grip of the tuning takes the place of the friction that the material came with.
        tyre->friction = _tuning.grip;
        auto& tread = wheel.AddComponent<CircleCollider>();
        tread.SetRadius(0.49f);
        tread.SetMaterial(tyre);
        auto& joint = van.AddComponent<WheelJoint>();
        joint.SetAnchor(place);
        joint.SetConnectedBody(&wheelBody);
        joint.SetSuspension({_tuning.suspension, 1, 90});
        joint.SetLimits(JointLimits{-0.05f, 0.4f});
        return joint;
    }

    VanTuning _tuning;
};

}  // namespace Larkspur::Engine
