/*
 * Runs the physics layer through whole scenes and compares positions, speeds and the order of
 * events with values worked out by hand or measured. RoadTest drives a complete van along a road;
 * the PhysicsTest fixture offers a world with gravity 10 and makers of boxes for the smaller
 * cases. Time passes only through the loop's Step and Run, so a check without either between it
 * and a change shows that the change took effect at once. Witness components write down what the
 * contact listener tells them, and tests compare that text.
 */
#include <gtest/gtest.h>

#include "Engine/ComponentList.h"
#include "Engine/Physics/BuoyancyEffector.h"
#include "Engine/Physics/ContactListener.h"
#include "Engine/Scenes/Template.h"
#include "TrialVan.h"

namespace Larkspur::Engine {
namespace {

/// A van on a straight road that rises by so many degrees.
struct RoadTest {
    RoadTest(float slope, VanTuning tuning) {
        loop.Add<PhysicsWorld>().SetGravity({0, -9.8f});
        std::vector<Vector2> road;
        // The road is turned about the origin, and so is the van's place 0.97 above it. The van
        // therefore starts at the same distance from the road on each slope, while gravity stays
        // vertical.
        for (float x = -20; x < 200; x += 0.25f) road.push_back(Vector2{x, 0}.Rotated(slope));
        MakeRoad(road);
        van.emplace(Vector2{0, 0.97f}, tuning);
        van->body->Object().SetPose(Vector2{0, 0.97f}.Rotated(slope), Quaternion::AboutZ(slope));
    }
    Vector3 Drive(float seconds, bool gas, bool brake) {
        // Counting down by 0.02 leaves a small rounding error. Comparing with half a step instead
        // of 0 keeps it from adding a step, so one second is 50 steps. The pedals are set anew
        // before each step.
        for (float left = seconds; left > 0.01f; left -= 0.02f) {
            van->Drive(gas, brake);
            loop.Step(0.02f);
        }
        return van->body->Object().Position();
    }
    float Speed() const { return van->body->Velocity().Length(); }

    // Declared before the van, so the van is destroyed first, while the loop and its world still
    // exist.
    MainLoop loop;
    std::optional<TrialVan> van;
};

// Wrong signs, units, masses or inertia anywhere in the layer show here.
TEST(Physics, DrivesTheVanAsMeasured) {
    const struct {
        VanTuning tuning;
        float rideHeight, topSpeed, brakingDistance, steepestSlope, speedUpThere;
    } table[] = {{FirstLevel, 0.85f, 7.76f, 3.9f, 35, 1.8f}, {LastLevel, 0.96f, 14.1f, 8.8f, 45, 2.9f}};
    for (const auto& expected : table) {
        RoadTest flat(0, expected.tuning);
        // The first second without pedals lets the van settle on its springs. The calls build on
        // each other: the same van then speeds up for four seconds and brakes from there.
        EXPECT_NEAR(flat.Drive(1, false, false).y, expected.rideHeight, 0.02f);
        const float end = flat.Drive(4, true, false).x;
        EXPECT_GT(end, 20);
        EXPECT_NEAR(flat.Speed(), expected.topSpeed, 0.15f);
        // Two seconds are enough to stop: with even braking, 7.76 units a second are gone after
        // 3.9 units in about 1 second, and 14.1 after 8.8 in about 1.25.
        EXPECT_NEAR(flat.Drive(2, false, true).x - end, expected.brakingDistance, 0.5f);

        RoadTest steep(expected.steepestSlope, expected.tuning);
        // The brake holds the van while it settles, so that it does not roll back before the climb
        // is measured.
        steep.Drive(1, false, true);
        EXPECT_GT(steep.Drive(3, true, false).x, 1);
        EXPECT_NEAR(steep.Speed(), expected.speedUpThere, 0.2f);
    }
}

class PhysicsTest : public testing::Test {
protected:
    PhysicsTest() : physics(loop.Add<PhysicsWorld>()) { physics.SetGravity({0, -10}); }

    // The size belongs to the collider, not to the object's scale, so a box of size 1 rests with
    // its centre 0.5 above the ground.
    static Rigidbody& MakeBox(Vector2 position, Vector2 size = {1, 1}, SceneObject* parent = nullptr) {
        auto& object = MakeObject("Box", position, "Default", parent);
        object.AddComponent<BoxCollider>().SetSize(size);
        return object.AddComponent<Rigidbody>();
    }
    // Without gravity, the body moves only by what a test gives it: velocities, joints or
    // contacts. Expected places then follow from speed times time.
    static Rigidbody& MakeFloating(Vector2 position, SceneObject* parent = nullptr) {
        auto& body = MakeBox(position, {1, 1}, parent);
        body.SetGravityScale(0);
        return body;
    }

    // Declared before physics, because members are initialised in this order and the constructor
    // asks the loop for the world.
    MainLoop loop;
    PhysicsWorld& physics;
};

TEST_F(PhysicsTest, KeepsTheMassThatWasSetWhateverHappensToTheColliders) {
    auto& object = MakeObject("Wheel", {});
    auto& wheel = object.AddComponent<Rigidbody>();
    wheel.SetMass(8);
    auto& tread = object.AddComponent<CircleCollider>();
    // An impulse of 8 on a mass of 8 gives a speed of 1, so any change of the mass shows in the
    // result. The velocity is cleared first to make the calls independent.
    const auto speedOfPush = [&] {
        wheel.SetVelocity({});
        wheel.AddImpulse({8, 0});
        return wheel.Velocity().x;
    };
    // A disc has the inertia m * r * r / 2: with radius 0.5 this is 1, and after the scale of 2
    // makes the radius 1, it is 4.
    EXPECT_FLOAT_EQ(wheel.Inertia(), 8 * 0.5f * 0.5f / 2);
    object.SetLocalScale({2, 2, 1});  // the monster's wheels
    loop.Step(0.02f);
    EXPECT_FLOAT_EQ(wheel.Inertia(), 8 * 1.0f / 2);
    EXPECT_FLOAT_EQ(speedOfPush(), 1);
    wheel.SetType(BodyType::Static);
    wheel.SetType(BodyType::Dynamic);
    EXPECT_FLOAT_EQ(speedOfPush(), 1);
    tread.SetEnabled(false);
    EXPECT_FLOAT_EQ(speedOfPush(), 1);
    wheel.SetInertia(60);
    // Moving the centre by 0.3 could shift the inertia by 8 * 0.3 * 0.3 = 0.72 if it were meant
    // about another point. The value that was set must hold about the new centre.
    wheel.SetCentreOfMass({0, -0.3f});
    EXPECT_NEAR(wheel.Inertia(), 60, 1e-4f);
}

TEST_F(PhysicsTest, HoldsWhatComesFromAboveOnGroundGivenFromLeftToRight) {
    auto& above = MakeBox({0, 2});
    auto& below = MakeBox({3, -2});
    // Fast enough to pass through the ground from below: after half a second it would be at -2 + 6
    // - 1.25 = 2.75. The ground holds things on one side only.
    below.SetVelocity({0, 12});
    MakeRoad({{-5, 0}, {-1, 0}, {-1, 0}, {5, 0}});  // a repeated point does no harm
    MakeRoad({{7, 0}});
    loop.Run(0.5f);
    EXPECT_GT(below.Object().Position().y, 1);
    loop.Run(2);
    EXPECT_NEAR(above.Object().Position().y, 0.5f, 0.02f);

    // The end of the ground is a corner that things roll over.
    auto& ball = MakeObject("Ball", {4.9f, 0.5f});
    ball.AddComponent<CircleCollider>();
    ball.AddComponent<Rigidbody>().SetVelocity({0.5f, 0});
    while (ball.Position().x < 5.1f) loop.Step(0.02f);
    // With its centre 0.1 beyond the corner, a ball of radius 0.5 that rolls over it is still at
    // the root of 0.25 - 0.01, about 0.49. Without the corner to hold it, it would drop lower.
    EXPECT_GT(ball.Position().y, 0.45f);
}

TEST_F(PhysicsTest, RollsAndSlidesOverTheSeamsOfTheGround) {
    // Ten separate roads that meet end to end: the first runs from -5 to -3, the next from -3 to
    // -1, and so on up to 15. The seams lie between objects, not just between the edges of one.
    for (int piece = 0; piece < 10; ++piece) {
        const float x = 2.0f * piece;
        MakeRoad({{x - 5, 0}, {x - 4, 0}, {x - 3, 0}});
    }
    auto& wheelObject = MakeObject("Wheel", {-4, 0.5f});
    wheelObject.AddComponent<CircleCollider>();
    auto& wheel = wheelObject.AddComponent<Rigidbody>();
    auto& box = MakeBox({-2, 0.5f});
    box.SetMaterial("ice");
    loop.Run(0.2f);
    float bump = 0;
    for (int step = 0; step < 60; ++step) {
        // Only the speed along the road is renewed. The vertical one is kept, so that a jolt at a
        // seam stays visible. Sixty steps at speed 10 cover 12 units, which takes both bodies over
        // several seams.
        wheel.SetVelocity({10, wheel.Velocity().y});
        box.SetVelocity({10, box.Velocity().y});
        loop.Step(0.02f);
        bump = std::max({bump, std::abs(wheel.Velocity().y), std::abs(box.Velocity().y), std::abs(box.AngularVelocity())});
    }
    EXPECT_GT(wheelObject.Position().x, 7);
    EXPECT_LT(bump, 0.01f);
}

TEST_F(PhysicsTest, JointsKeepTheirFirstAnchorsWhileTheyAreOff) {
    auto& carrier = MakeFloating({0, 0});
    auto& wheel = MakeFloating({2, 0});
    auto& hood = MakeFloating({0, 3});
    auto& suspension = carrier.Object().AddComponent<WheelJoint>();
    suspension.SetAnchor({2, 0});
    suspension.SetConnectedBody(&wheel);
    auto& hinge = carrier.Object().AddComponent<HingeJoint>();
    hinge.SetAnchor({0, 2});
    hinge.SetConnectedBody(&hood);
    hinge.SetLimits(JointLimits{0, 40});
    // Both joints are off while the three bodies are moved. Switched on again, they must use the
    // anchors from the time of connecting, not take new ones from the present places.
    suspension.SetEnabled(false);
    hinge.SetEnabled(false);
    loop.Step(0.02f);
    carrier.Object().SetPose({10, 0}, Quaternion::AboutZ(90));
    // The carrier's anchor (2, 0) is now at (10, 2), so the wheel is put 0.3 off on both axes and
    // has to be pulled back there. The hood is put exactly where its old offset (0, 3) leads.
    wheel.Object().SetPose({10.3f, 2.3f}, Quaternion::AboutZ(50));
    hood.Object().SetPose({7, 0}, Quaternion::AboutZ(90));
    suspension.SetEnabled(true);
    hinge.SetEnabled(true);
    hinge.SetMotorOn(true);
    hinge.SetMotor({90, 1000});
    // A static carrier cannot be turned by the motor's reaction, so the hood's angle is the
    // carrier's 90 degrees plus the 40 of the limit.
    carrier.SetType(BodyType::Static);
    loop.Run(3);
    EXPECT_NEAR((wheel.Object().Position() - Vector3(10, 2)).Length(), 0, 0.01f);
    EXPECT_NEAR(hinge.Angle(), 40, 0.5f);
    EXPECT_NEAR(hood.Object().Angle(), 130, 0.5f);
}

TEST_F(PhysicsTest, DrivesSlidersInUnitsAlongTheirLine) {
    auto& body = MakeFloating({0, 0});
    body.SetType(BodyType::Static);
    auto& axle = MakeFloating({0, -2});
    auto& rail = MakeObject("Rail", {0, 0}, "Default", &body.Object());
    auto& slider = rail.AddComponent<SliderJoint>();
    // Turned after the joint was added, so the joint must not settle its direction on creation.
    // The rail has no body of its own; the one of its parent carries the joint.
    rail.SetLocalAngle(-90);  // down
    slider.SetConnectedBody(&axle);
    slider.SetLimits(JointLimits{0, 1});
    slider.SetMotor({0.5f, 2000});
    slider.SetMotorOn(true);
    loop.Run(1);
    // Translation counts from where the axle was when it was connected, so it is 0.5 after one
    // second although the axle is 2.5 below. At 0.5 a second it would reach 1.5 after three
    // seconds, but the limit stops it at 1.
    EXPECT_NEAR(slider.Translation(), 0.5f, 0.01f);
    EXPECT_NEAR(axle.Object().Position().y, -2.5f, 0.01f);
    loop.Run(2);
    EXPECT_NEAR(slider.Translation(), 1, 0.01f);
}

struct Witness : Component, ContactListener {
    std::string story;
    std::function<void()> act = [] {};
    void Tell(const char* what, const Component& other) {
        story += what + other.Object().Name() + " ";
        // Runs last, after the story is written, because what a test puts here may destroy this
        // very component.
        act();
    }
    void OnCollisionEnter(Collider& other) override { Tell("hit ", other); }
    void OnTriggerEnter(Collider& other) override { Tell("in ", other); }
    void OnTriggerExit(Collider& other) override { Tell("out ", other); }
    void OnJointBreak(Joint& joint) override { Tell("broke ", joint); }
};

TEST_F(PhysicsTest, BreaksJointsByForce) {
    auto& beam = MakeFloating({0, 0});
    beam.SetType(BodyType::Static);
    auto& parcel = MakeBox({0, -2});
    auto& witness = parcel.Object().AddComponent<Witness>();
    parcel.SetMass(3);
    const Ref<SpringJoint> joint = parcel.Object().AddComponent<SpringJoint>();
    joint->SetConnectedBody(&beam);
    joint->SetSpring(2, 1);
    joint->SetBreakForce(40);
    loop.Run(1);
    EXPECT_NEAR(joint->ReactionForce().y, 30, 0.5f);
    EXPECT_EQ(witness.story, "");
    // The joint carries the parcel's weight: 3 * 10 = 30 stays under the limit of 40, while 5 * 10
    // = 50 exceeds it.
    parcel.SetMass(5);
    loop.Run(1);
    EXPECT_EQ(witness.story, "broke Box ");
    // Breaking destroys the joint, which empties the reference. A speed beyond -5 then takes half
    // a second of free fall.
    EXPECT_FALSE(joint);
    EXPECT_LT(parcel.Velocity().y, -5);

    auto& idle = MakeFloating({9, 0});
    idle.Object().AddComponent<FixedJoint>().SetBreakForce(0);  // breaks without any force
    idle.Object().AddComponent<Witness>();
    loop.Step(0.02f);
    EXPECT_EQ(idle.Object().GetComponent<Witness>()->story, "broke Box ");
}

TEST_F(PhysicsTest, CastsSeeWhatHasChangedInTheSameFrame) {
    // Drops a box of height 1 from y = 50 and gives the way to the first hit, or -1 for none,
    // because 0 is a real result when the cast starts inside something. No step runs in this test,
    // so each change must reach the next cast by itself.
    const auto down = [&](float x, Triggers triggers = Triggers::Excluded) {
        const auto hit = physics.CastBox({x, 50}, {2, 1}, {0, -1}, PhysicsWorld::Unlimited, LayerMask({"Road", "Obstacle"}), triggers);
        EXPECT_EQ(hit.distance, hit ? hit.distance : 0);
        return hit ? hit.distance : -1;
    };
    EXPECT_EQ(down(0), -1);
    MakeRoad({{-5, 0}, {5, 0}});
    EXPECT_NEAR(down(0), 49.5f, 0.02f);
    auto& platform = MakeBox({0, 10});
    EXPECT_NEAR(down(0), 49.5f, 0.02f);  // on another layer
    platform.Object().layer = LayerNumber("Obstacle");
    // The platform's top is at 10.5 and the cast box's lower edge starts at 49.5, which leaves 39.
    // Scaled to a height of 3, the top is at 11.5 and leaves 38.
    EXPECT_NEAR(down(0), 39, 0.02f);
    platform.Object().SetPosition({20, 10});
    EXPECT_NEAR(down(0), 49.5f, 0.02f);
    EXPECT_NEAR(down(20), 39, 0.02f);
    platform.Object().SetLocalScale({1, 3, 1});
    EXPECT_NEAR(down(20), 38, 0.02f);
    platform.Object().SetPosition({20, 50});
    EXPECT_EQ(down(20), 0);  // starts inside
    platform.SetSimulated(false);
    EXPECT_EQ(down(20), -1);
    platform.SetSimulated(true);
    platform.Object().GetComponent<Collider>()->SetTrigger(true);
    EXPECT_EQ(down(20), -1);
    EXPECT_EQ(down(20, Triggers::Included), 0);
    platform.Object().SetActive(false);
    EXPECT_EQ(down(20, Triggers::Included), -1);

    platform.Object().SetActive(true);
    platform.Object().SetPosition({0, 10});
    const auto circle = physics.CastCircle({3, 100}, 0.1f, {0, -1}, 200, PhysicsWorld::AllLayers);
    EXPECT_NEAR(circle.point.y, 0, 0.02f);
    EXPECT_NEAR(circle.normal.y, 1, 0.01f);
    std::string way;
    // The ray starts inside the platform, which is a trigger by now and therefore has to be
    // included. It comes first with distance 0, then the road 10 below.
    for (const auto& hit : physics.CastRayThrough({0, 10}, {0, -1}, 100, PhysicsWorld::AllLayers, Triggers::Included)) {
        way += hit.collider->Object().Name() + std::to_string(static_cast<int>(std::lround(hit.distance))) + " ";
    }
    EXPECT_EQ(way, "Box0 Road10 ");
}

TEST_F(PhysicsTest, TellsBothSidesOfEachMeetingOnce) {
    // Rolling over ten edges of one road must count as a single meeting.
    auto& road = MakeRoad({{-5, 0}, {-4, 0}, {-3, 0}, {-2, 0}, {-1, 0}, {0, 0}, {1, 0}, {2, 0}, {3, 0}, {4, 0}, {5, 0}});
    auto& onRoad = road.Object().AddComponent<Witness>();
    auto& gate = MakeObject("Gate", {0, 0.5f}).AddComponent<CircleCollider>();
    gate.SetTrigger(true);
    auto& onGate = gate.Object().AddComponent<Witness>();
    auto& wheel = MakeObject("Wheel", {-4, 0.5f});
    // The collider sits on a child while the body and the witness are on the wheel. The others are
    // told of the collider's object, Tread, and the wheel's witness hears of its child's meetings.
    auto& tread = MakeObject("Tread", {-4, 0.5f}, "Default", &wheel).AddComponent<CircleCollider>();
    auto& body = wheel.AddComponent<Rigidbody>();
    auto& onWheel = wheel.AddComponent<Witness>();
    body.SetAngularVelocity(-10);
    for (int step = 0; step < 80; ++step) {
        // Eighty steps at speed 5 cover 8 units, from -4 to 4, so the wheel goes right through the
        // gate at 0.
        body.SetVelocity({5, body.Velocity().y});
        loop.Step(0.02f);
    }
    EXPECT_EQ(onRoad.story, "hit Tread ");
    EXPECT_EQ(onWheel.story, "hit Road in Gate out Gate ");
    EXPECT_EQ(onGate.story, "in Tread out Tread ");

    // Switched on where something already is, even if that sleeps.
    body.SetVelocity({});
    body.Sleep();
    gate.SetEnabled(false);
    gate.Object().SetPosition(wheel.Position());
    onGate.story = "";
    loop.Run(1);
    EXPECT_FALSE(body.IsAwake());
    gate.SetEnabled(true);
    loop.Step(0.02f);
    EXPECT_EQ(onGate.story, "in Tread ");
    onWheel.story = "";
    tread.Object().SetActive(false);
    loop.Step(0.02f);
    EXPECT_EQ(onGate.story, "in Tread out Tread ");
    // The road is missing here because Witness does not listen for the end of collisions, only for
    // that of triggers.
    EXPECT_EQ(onWheel.story, "out Gate ");
}

TEST_F(PhysicsTest, LetsHandlersDestroyAndRebuildWhateverTheyLike) {
    MakeRoad({{-5, 0}, {5, 0}});
    std::vector<Ref<SceneObject>> boxes;
    const auto build = [&] {
        for (int index = 0; index < 4; ++index) {
            auto& box = MakeBox({static_cast<float>(index) - 1.5f, 0.6f});
            box.SetVelocity({0, -5});
            box.Object().AddComponent<Witness>();
            boxes.push_back(box.Object());
        }
    };
    build();
    int calls = 0;
    // Destroys all the boxes, its own included, casts a ray and builds new ones, while the world
    // is still telling of contacts. The new boxes have the empty act, so the count stays at 1, yet
    // each must still hear of its own hit.
    boxes[1]->GetComponent<Witness>()->act = [&] {
        ++calls;
        for (auto& box : boxes) box->DestroyNow();
        boxes.clear();
        physics.CastRay({0, 5}, {0, -1}, 10, PhysicsWorld::AllLayers);
        build();
    };
    loop.Run(1);
    EXPECT_EQ(calls, 1);
    for (const auto& box : boxes) EXPECT_NE(box->GetComponent<Witness>()->story.find("hit Road"), std::string::npos);
}

TEST_F(PhysicsTest, CarriesBodiesAlongWhenGameCodeMovesTheirRoot) {
    physics.SetGravity({0, -9.8f});
    MakeRoad({{-50, 0}, {50, 0}});
    TrialVan van({0, 0.97f}, FirstLevel);
    auto& root = van.body->Object();
    loop.Run(1);
    const auto& wheel = van.back->ConnectedBody()->Object();
    const auto& tread = *wheel.GetComponent<Collider>();
    // The wheel's place as seen from the van. The wheel is a body of its own, so it keeps this
    // seat only if moving the root takes it along.
    const auto seat = root.ToLocal(wheel.Position());
    EXPECT_TRUE(tread.IsTouching(LayerMask({"Road", "Obstacle"})));
    EXPECT_FALSE(tread.IsTouching(LayerMask({"Obstacle"})));
    van.body->SetVelocity({3, 0});
    root.SetPose({20, 10}, Quaternion::AboutZ(90));
    EXPECT_NEAR((root.ToLocal(wheel.Position()) - seat).Length(), 0, 1e-4f);
    // The ray's result does not matter. Casting makes the world take over the new poses, which
    // ends the old contact.
    physics.CastRay({0, 5}, {0, -1}, 10, PhysicsWorld::AllLayers);
    EXPECT_FALSE(tread.IsTouching(LayerMask({"Road"})));  // no longer, although no step has run
    loop.Step(0.02f);
    EXPECT_NEAR((root.ToLocal(wheel.Position()) - seat).Length(), 0, 0.02f);
    // The velocity of 3 still points along the world's x after the turn by 90 degrees: 20 + 3 *
    // 0.02 = 20.06.
    EXPECT_NEAR(root.Position().x, 20.06f, 0.01f);
    EXPECT_NEAR(van.body->Rotation(), 90, 0.5f);

    // What is not simulated rides along, and sets off at its carrier's speed.
    van.rack->SetSimulated(false);
    loop.Run(0.2f);
    EXPECT_NEAR((root.ToLocal(van.rack->Object().Position()) - Vector3(-0.4f, 1.7f)).Length(), 0, 1e-3f);
    van.rack->SetSimulated(true);
    // Compared with the carrier's velocity at the rack's own place, since a turning carrier moves
    // its parts at different speeds.
    EXPECT_NEAR((van.rack->Velocity() - van.body->VelocityAt(van.rack->Object().Position().XY())).Length(), 0, 1e-3f);
}

TEST_F(PhysicsTest, ShowsInterpolatedBodiesBetweenSteps) {
    auto& smooth = MakeFloating({0, 0});
    auto& stepped = MakeFloating({0, 5});
    // A child of the smoothed body that is not smoothed itself. It must move in steps like the
    // free one, not be dragged along by its parent's blending.
    auto& rider = MakeFloating({0, 9}, &smooth.Object());
    smooth.SetInterpolated(true);
    for (auto* body : {&smooth, &stepped, &rider}) body->SetVelocity({10, 0});
    loop.Run(0.1f);
    std::string ways;
    for (int frame = 0; frame < 8; ++frame) {
        const float before = smooth.Object().Position().x, other = stepped.Object().Position().x;
        loop.Step(0.005f);
        EXPECT_NEAR(smooth.Object().Position().x - before, 0.05f, 1e-3f);
        // Physics steps last 0.02, four frames of 0.005. The plain body stands still for three
        // frames and then jumps 0.2, while the smooth one moves 0.05 in each frame.
        ways += stepped.Object().Position().x - other > 0.1f ? "S" : "-";
        EXPECT_FLOAT_EQ(rider.Object().Position().x, stepped.Object().Position().x);
    }
    EXPECT_EQ(ways, "---S---S");
    smooth.Object().SetPosition({100, 0});
    loop.Step(0.005f);
    EXPECT_FLOAT_EQ(smooth.Object().Position().x, 100);  // a jump is not blended
}

TEST_F(PhysicsTest, TurnsToAnAngleWithinAStepAndCountsTurns) {
    auto& body = MakeFloating({0, 0});
    body.SetAngularVelocity(360);
    loop.Run(2);
    EXPECT_NEAR(body.Rotation(), 720, 0.1f);
    // After two full turns, 10 degrees is reached at 730, the nearest angle of that direction, not
    // by unwinding to 10. The body must then stand still.
    body.RotateTo(10);
    loop.Step(0.02f);
    EXPECT_NEAR(body.Rotation(), 730, 0.1f);
    EXPECT_EQ(body.AngularVelocity(), 0);
}

TEST_F(PhysicsTest, StartsAtRestWhenItsObjectComesBack) {
    auto& parcel = MakeFloating({0, 0});
    parcel.SetVelocity({5, 5});
    parcel.SetAngularVelocity(90);
    loop.Step(0.02f);
    parcel.Object().SetActive(false);
    parcel.Object().SetPosition({3, 3});
    parcel.Object().SetActive(true);
    loop.Run(1);
    // Compared exactly: without gravity, the slightest leftover of the old velocity would show
    // after a second.
    EXPECT_EQ(parcel.Object().Position(), Vector3(3, 3));
}

TEST_F(PhysicsTest, GripsAnewWhenAMaterialIsGivenAgain) {
    MakeRoad({{-50, 0}, {50, 0}});
    auto& box = MakeBox({0, 0.5f});
    Asset<PhysicsMaterial> material("parcel");
    auto& collider = *box.Object().GetComponent<Collider>();
    material->friction = 0;
    collider.SetMaterial(material);
    box.SetVelocity({5, 0});
    loop.Run(0.5f);
    EXPECT_NEAR(box.Velocity().x, 5, 0.01f);
    material->friction = 0.6f;
    // The same material again, with another friction. The call must not be skipped because the
    // collider already has it.
    collider.SetMaterial(material);
    loop.Run(2);
    EXPECT_NEAR(box.Velocity().x, 0, 0.01f);
}

TEST_F(PhysicsTest, FloatsOnWater) {
    auto& water = MakeObject("Water", {0, 0}, "Water");
    auto& basin = water.AddComponent<BoxCollider>();
    basin.SetSize({50, 10});
    basin.SetTrigger(true);
    auto& effector = water.AddComponent<BuoyancyEffector>();
    effector.surfaceLevel = 5;
    // The basin is 10 high around 0, so its top is at 5 as well. The density counts mass per area,
    // as everything here is flat.
    effector.density = 60;
    effector.linearDrag = effector.angularDrag = 5;
    auto& van = MakeBox({0, 7}, {4, 1});
    van.SetMass(100);
    auto& ball = MakeObject("Ball", {8, 7}).AddComponent<CircleCollider>();
    ball.SetRadius(1);
    ball.Object().AddComponent<Rigidbody>().SetMass(30 * std::numbers::pi_v<float>);  // half as dense: half of it is wet
    auto& parcel = MakeBox({-8, 9});  // so light that the water could shoot it into the sky
    loop.Run(2);
    EXPECT_LT(parcel.Object().Position().y, 6);
    loop.Run(10);
    // The van sinks until the water it displaces weighs as much as it does: 100 / 60 = 1.67 of
    // area, 0.42 deep at a width of 4. Its centre is half its height above its lower edge, at
    // about 5.08.
    EXPECT_NEAR(van.Object().Position().y, 5.5f - 100.0f / 60 / 4, 0.02f);
    EXPECT_NEAR(ball.Object().Position().y, 5, 0.02f);
}

TEST_F(PhysicsTest, ComesFromTemplates) {
    // The types must be registered first, since the template names its components by text.
    // "@BackWheel" is resolved to the body of the object with that name, which lets a joint be
    // described before any object exists.
    RegisterComponentTypes(ComponentTypes::Get());
    auto& van = Instantiate(Template("tests/Van", ParseJson(R"({
        "layer": "Body",
        "Rigidbody": { "mass": 88, "centreOfMass": [0, -0.3], "inertia": 60, "isInterpolated": true, "material": "van-body", "type": "Static" },
        "BoxCollider": { "size": [3, 1] },
        "children": [
            { "name": "BackWheel", "layer": "Wheel", "position": [-1, -0.5], "Rigidbody": { "mass": 5 }, "CircleCollider": { "radius": 0.49 } },
            { "name": "BackSuspension", "WheelJoint": {
                "anchor": [-1, -0.5], "connectedBody": "@BackWheel", "suspension": { "frequency": 4, "dampingRatio": 1 },
                "limits": { "lower": -0.05, "upper": 0.4 }, "motor": { "speed": -90, "strength": 800 }, "isMotorOn": true } }
        ]
    })", "van")));
    loop.Run(1);
    const auto& joint = *van.Find("BackSuspension")->GetComponent<WheelJoint>();
    EXPECT_NEAR(joint.Speed(), -90, 0.1f);
    EXPECT_NEAR((van.Find("BackWheel")->Position() - Vector3(-1, -0.55f)).Length(), 0, 0.05f);
}

}  // namespace
}  // namespace Larkspur::Engine
