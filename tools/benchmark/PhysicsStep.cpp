// One physics step through the engine's layer against Box2D alone with the same things: the van with eight parcels drives over 750
// ground points and three rope bridges of 16 planks. Both drive in turn, so that a busy machine slows both.
#include <benchmark/benchmark.h>
#include <box2d/box2d.h>

#include <chrono>

#include "tests/Engine/TrialVan.h"

namespace Larkspur::Engine {
namespace {

// Times two builds of one scene by turns and reports the median of each and of their ratio. Both
// builds take the road from RoadLines, the bridge joints from ForEachBridgeJoint and the van's
// level from LastLevel, so a change there reaches both. Body sizes, masses and springs are written
// out separately for Box2D, so a change on one side needs its twin on the other. Time builds a
// fresh drive, steps it and reads how far the van came, which shows whether the two still match.
constexpr int Steps = 500, Planks = 16, Parcels = 8;
// The first and last plank are centred on the edges of the gap, so 16 planks span 15 lengths: 11 /
// 15 = 0.733.
constexpr float StepTime = 0.02f, Gap = 11, PointDistance = 0.25f, PlankLength = Gap / (Planks - 1), ParcelSize = 0.76f;
constexpr float BridgeStarts[] = {20, 60, 100};
constexpr Vector2 Start{0, 0.97f};

/// 15 lines of 50 points and more, with a gap under each bridge.
std::vector<std::vector<Vector2>> RoadLines() {
    // Each line ends at a bridge or at its 50th point, whichever comes first.
    std::vector<std::vector<Vector2>> lines(1);
    float x = -20;
    for (int point = 0; point < 750; ++point, x += PointDistance) {
        lines.back().push_back({x, 0});
        // Exact comparison works because -20, 0.25 and 11 have no rounding error in a float. A
        // bridge start off this grid would never be found, and its gap would be missing.
        if (std::ranges::find(BridgeStarts, x) != std::end(BridgeStarts)) {
            // The loop adds PointDistance once more, so after 20 the next point is 20 + 10.75 +
            // 0.25 = 31, the far edge.
            x += Gap - PointDistance;
            lines.emplace_back();
        } else if (lines.back().size() == 50) {
            // The new line repeats the last point, so the road has no hole between two lines: the
            // first ends at -7.75, where the second begins.
            lines.push_back({{x, 0}});
        }
    }
    return lines;
}

/// The joints of a rope bridge: from both ends to the middle plank, which has two.
template <class Join>
void ForEachBridgeJoint(Join join) {
    // With 16 planks this joins 0 to -1, 1 to 0 and so on up to 8 to 7; the second loop joins 15
    // to 16 down to 8 to 9. The numbers -1 and 16 are no planks but the fixed ends, which callers
    // must check before indexing.
    for (int plank = 0; plank <= Planks / 2; ++plank) join(plank, plank - 1);
    for (int plank = Planks - 1; plank >= Planks / 2; --plank) join(plank, plank + 1);
}

class LayeredDrive {
public:
    LayeredDrive() {
        _loop.Add<PhysicsWorld>().SetGravity({0, -9.8f});
        for (auto& line : RoadLines()) MakeRoad(line);
        for (const float start : BridgeStarts) MakeBridge(start);
        _van = std::make_unique<TrialVan>(Start, LastLevel);
        for (int parcel = 0; parcel < Parcels; ++parcel) _van->AddParcel();
        // BareDrive has no counterpart to interpolation, so its work counts towards the layer.
        _van->body->SetInterpolated(true);
        for (auto* parcel : _van->parcels) parcel->SetInterpolated(true);
    }
    void Step() {
        _van->Drive(true, false);
        _loop.Step(StepTime);
    }
    float End() const { return _van->body->Object().Position().x; }

private:
    static void MakeBridge(float start) {
        std::vector<Rigidbody*> planks;
        for (int index = 0; index < Planks; ++index) {
            // Half the thickness of 0.2 below zero, so the top of the planks is level with the
            // road.
            auto& object = MakeObject("Plank", {start + PlankLength * static_cast<float>(index), -0.1f}, "Obstacle");
            object.AddComponent<BoxCollider>().SetSize({PlankLength, 0.2f});
            auto& plank = object.AddComponent<Rigidbody>();
            plank.SetMass(7.5f);
            plank.SetMaterial("road");
            // Keeps the bridges in the simulation at every step, even while the van is far away.
            plank.SetCanSleep(false);
            planks.push_back(&plank);
        }
        ForEachBridgeJoint([&](int plank, int other) {
            auto& joint = planks[plank]->Object().AddComponent<FixedJoint>();
            const bool isEnd = other < 0 || other == Planks;
            if (!isEnd) joint.SetConnectedBody(planks[other]);
            // Only the two ends give way like springs; 0 keeps the joints between planks stiff,
            // like the untouched stiffness in BareDrive.
            joint.SetSpring(isEnd ? 1 : 0, 0.5f);
        });
    }

    MainLoop _loop;
    // Declared after the loop, so the van is destroyed while the loop still exists.
    std::unique_ptr<TrialVan> _van;
};

/// The same drive, written for Box2D.
class BareDrive {
public:
    BareDrive() : _world({0, -9.8f}) {
        b2BodyDef still;
        for (const auto& line : RoadLines()) {
            std::vector<b2Vec2> points;
            // Chains in Box2D collide on one side only. Listed from right to left, their normals
            // point up, towards the wheels.
            for (auto point = line.rbegin(); point != line.rend(); ++point) points.push_back({point->x, point->y});
            b2ChainShape chain;
            // The two extra points continue the line straight on by 1 at each end, so that a wheel
            // does not catch on the end of a chain.
            chain.CreateChain(points.data(), static_cast<int32>(points.size()), points.front() + b2Vec2(1, 0), points.back() - b2Vec2(1, 0));
            Add(*_world.CreateBody(&still), chain, 1, Road);
        }
        for (const float start : BridgeStarts) MakeBridge(start);
        MakeVan();
    }

    void Step() {
        constexpr float full = LastLevel.motorSpeed * DegreesToRadians;
        // The rear wheel decides for both: above 90% of full speed the motors are off and the van
        // rolls freely.
        const bool isPulling = std::abs(_wheels[0]->GetJointAngularSpeed()) <= 0.9f * full;
        for (auto* wheel : _wheels) {
            const float speed = wheel->GetJointAngularSpeed();
            wheel->EnableMotor(isPulling);
            // Moves the target 2% of the way from the present speed to full speed at each step:
            // from rest to -0.02 of full, from -0.5 to -0.51. Negative turns clockwise, which
            // drives to the right.
            if (isPulling) wheel->SetMotorSpeed(speed + (-full - speed) * StepTime);
        }
        _world.Step(StepTime, 20, 10);
    }
    float End() const { return _van->GetPosition().x; }

private:
    enum Category : uint16 { Road = 1, Obstacle = 2, Wheel = 4, Body = 8, Parcel = 16 };

    static void Add(b2Body& body, const b2Shape& shape, float friction, Category category) {
        b2FixtureDef fixture;
        fixture.shape = &shape;
        fixture.friction = friction;
        fixture.filter.categoryBits = category;
        // Box2D lets two fixtures touch only if each mask accepts the other's category, so wheels
        // pass through the van's body and the parcels.
        fixture.filter.maskBits = category == Road || category == Obstacle ? 0xFFFF : category == Wheel ? Road | Obstacle
                                  : category == Body                        ? Road | Obstacle | Parcel
                                                                            : Road | Obstacle | Body | Parcel;
        // Replaces the mask chosen above, so that neighbouring planks, which overlap when the
        // bridge bends, do not push each other apart.
        if (category == Obstacle) fixture.filter.maskBits = static_cast<uint16>(~Obstacle);
        body.CreateFixture(&fixture);
    }
    static void AddBox(b2Body& body, Vector2 low, Vector2 high, float friction, Category category) {
        b2PolygonShape box;
        box.SetAsBox((high.x - low.x) / 2, (high.y - low.y) / 2, {(low.x + high.x) / 2, (low.y + high.y) / 2}, 0);
        Add(body, box, friction, category);
    }
    b2Body& MakeBody(Vector2 position, float mass, float inertia, Vector2 centre = {}) {
        b2BodyDef definition;
        definition.type = b2_dynamicBody;
        definition.position = {position.x, position.y};
        auto& body = *_world.CreateBody(&definition);
        // Box2D expects the inertia about the body's origin and subtracts the share of the centre
        // again: for the van 60 + 88 * 0.09 = 67.92 goes in, and 60 remains.
        const b2MassData data{mass, {centre.x, centre.y}, inertia + mass * (centre.x * centre.x + centre.y * centre.y)};
        // This survives the fixtures added later because Add leaves their density at 0; with a
        // density, Box2D would compute the mass anew.
        body.SetMassData(&data);
        return body;
    }
    static float BoxInertia(float mass, float width, float height) { return mass * (width * width + height * height) / 12; }

    void MakeBridge(float start) {
        b2Body* planks[Planks];
        for (int index = 0; index < Planks; ++index) {
            planks[index] = &MakeBody({start + PlankLength * static_cast<float>(index), -0.1f}, 7.5f, BoxInertia(7.5f, PlankLength, 0.2f));
            planks[index]->SetSleepingAllowed(false);
            AddBox(*planks[index], {-PlankLength / 2, -0.1f}, {PlankLength / 2, 0.1f}, 1, Obstacle);
        }
        b2BodyDef still;
        auto* ground = _world.CreateBody(&still);
        ForEachBridgeJoint([&](int plank, int other) {
            const bool isEnd = other < 0 || other == Planks;
            b2WeldJointDef joint;
            joint.Initialize(planks[plank], isEnd ? ground : planks[other], planks[plank]->GetPosition());
            // Has to follow Initialize, since it reads both bodies from the joint.
            if (isEnd) b2AngularStiffness(joint.stiffness, joint.damping, 1, 0.5f, joint.bodyA, joint.bodyB);
            _world.CreateJoint(&joint);
        });
    }

    void MakeVan() {
        _van = &MakeBody(Start, 88, 60, {0, -0.3f});
        const b2Vec2 hull[] = {{-1.65f, -0.45f}, {1.7f, -0.45f}, {1.9f, -0.25f}, {1.9f, 0.55f}, {-1.85f, 0.55f}, {-1.85f, -0.25f}};
        b2PolygonShape shape;
        shape.Set(hull, 6);
        Add(*_van, shape, 0.3f, Body);
        AddBox(*_van, {-1.8f, 0.55f}, {0.95f, 1.37f}, 0.3f, Body);
        AddBox(*_van, {-1.4f, 1.37f}, {0.6f, 1.64f}, 0.3f, Body);
        for (const float x : {-1.13f, 1.13f}) {
            auto& wheel = MakeBody(Start + Vector2{x, -0.54f}, 5, 5 * 0.49f * 0.49f / 2);
            wheel.SetAngularDamping(1);
            b2CircleShape tread;
            tread.m_radius = 0.49f;
            Add(wheel, tread, LastLevel.grip, Wheel);
            b2WheelJointDef joint;
            joint.Initialize(_van, &wheel, wheel.GetPosition(), {0, 1});
            b2LinearStiffness(joint.stiffness, joint.damping, LastLevel.suspension, 1, _van, &wheel);
            joint.enableLimit = true;
            // The wheel can move 0.05 down from its place and 0.4 up towards the van.
            joint.lowerTranslation = -0.05f;
            joint.upperTranslation = 0.4f;
            joint.maxMotorTorque = 800;
            // Index 0 is the rear wheel, at x = -1.13, which Step asks for the speed.
            _wheels[x > 0] = static_cast<b2WheelJoint*>(_world.CreateJoint(&joint));
        }
        const Vector2 rackPlace = Start + Vector2{-0.4f, 1.7f};
        auto* below = &MakeBody(rackPlace, 1, BoxInertia(1, 1.985f, 0.085f));
        AddBox(*below, {-0.9925f, -0.0425f}, {0.9925f, 0.0425f}, 0.4f, Body);
        b2WeldJointDef weld;
        weld.Initialize(below, _van, below->GetPosition());
        _world.CreateJoint(&weld);

        float y = rackPlace.y + 0.05f;
        for (int index = 0; index < Parcels; ++index, y += ParcelSize) {
            // Slightly smaller than the spacing, which leaves 0.015 between parcels at the start.
            constexpr float width = ParcelSize - 0.015f;
            auto& parcel = MakeBody({rackPlace.x, y + ParcelSize / 2}, 0.5f, BoxInertia(0.5f, width, width));
            parcel.SetGravityScale(0.5f);
            // So strong that parcels practically cannot turn: a step divides their spin by about
            // 20,000.
            parcel.SetAngularDamping(1e6f);
            AddBox(parcel, {-width / 2, -width / 2}, {width / 2, width / 2}, 0.6f, Parcel);
            b2DistanceJointDef spring;
            spring.Initialize(&parcel, below, {rackPlace.x, y}, {rackPlace.x, y});
            // Without this, joined neighbours would not collide and the parcels would sink into
            // each other.
            spring.collideConnected = true;
            // Initialize sets both limits to the present length, which would make a rigid rod;
            // opening them leaves only the spring.
            spring.minLength = 0;
            spring.maxLength = b2_maxFloat;
            b2LinearStiffness(spring.stiffness, spring.damping, 25, 0.7f, &parcel, below);
            _world.CreateJoint(&spring);
            // The next parcel hangs on this one; only the first is tied to the rack.
            below = &parcel;
        }
    }

    // Owns all bodies and joints; the pointers below are valid as long as it lives.
    b2World _world;
    b2Body* _van;
    b2WheelJoint* _wheels[2];
};

/// Microseconds a step.
template <class Drive>
double Time(float& end) {
    // Built before the clock starts, so only the 500 steps count, which are 10 s of driving.
    Drive drive;
    const auto start = std::chrono::steady_clock::now();
    for (int step = 0; step < Steps; ++step) drive.Step();
    const std::chrono::duration<double, std::micro> time = std::chrono::steady_clock::now() - start;
    end = drive.End();
    return time.count() / Steps;
}

// Takes a copy, so the caller's order stays. Needs at least one value; of an even number it takes
// the upper middle one, 3 of {1, 2, 3, 4}.
double Median(std::vector<double> values) {
    std::ranges::sort(values);
    return values[values.size() / 2];
}

void PhysicsStep(benchmark::State& state) {
    std::vector<double> layered, bare, ratios;
    float layeredEnd = 0, bareEnd = 0;
    for (auto _ : state) {
        layered.push_back(Time<LayeredDrive>(layeredEnd));
        bare.push_back(Time<BareDrive>(bareEnd));
        // Compares neighbouring runs: if both take twice as long for a while, 30 / 20 and 60 / 40
        // still give 1.5.
        ratios.push_back(layered.back() / bare.back());
    }
    state.counters["layer_us"] = Median(layered);
    state.counters["box2d_us"] = Median(bare);
    state.counters["ratio"] = Median(ratios);
    state.counters["layer_end"] = layeredEnd;  // both vans come about as far, or the drives are not the same
    state.counters["box2d_end"] = bareEnd;
}
BENCHMARK(PhysicsStep)->Unit(benchmark::kMillisecond)->MinTime(2);

}  // namespace
}  // namespace Larkspur::Engine
