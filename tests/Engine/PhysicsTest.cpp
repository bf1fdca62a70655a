#include <gtest/gtest.h>

#include "TrialVan.h"

namespace Larkspur::Engine {
namespace {

// Wrong signs, units, masses or inertia anywhere in the layer show here.
TEST(Physics, DrivesTheVanAsMeasured) {
    const struct {
        VanTuning tuning;
        float rideHeight, topSpeed, brakingDistance;
    } table[] = {{FirstLevel, 0.85f, 7.76f, 3.9f}, {LastLevel, 0.96f, 14.1f, 8.8f}};
    for (const auto& expected : table) {
        MainLoop loop;
        loop.Add<PhysicsWorld>().SetGravity({0, -9.8f});
        std::vector<Vector2> road;
        for (float x = -10; x < 200; x += 0.25f) road.push_back({x, 0});
        MakeRoad(road);
        TrialVan van({0, 0.97f}, expected.tuning);
        const auto drive = [&](float seconds, bool gas, bool brake) {
            for (float left = seconds; left > 0.01f; left -= 0.02f) {
                van.Drive(gas, brake);
                loop.Step(0.02f);
            }
            return van.body->Object().Position();
        };
        EXPECT_NEAR(drive(1, false, false).y, expected.rideHeight, 0.02f);
        const float end = drive(4, true, false).x;
        EXPECT_NEAR(van.body->Velocity().x, expected.topSpeed, 0.15f);
        EXPECT_NEAR(drive(2, false, true).x - end, expected.brakingDistance, 0.5f);
    }
}

}  // namespace
}  // namespace Larkspur::Engine
