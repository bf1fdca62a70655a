#include <gtest/gtest.h>

#include "TestTrack.h"

namespace Larkspur::CrestlineSystem {
namespace {

struct Performance {
    int level;
    float topSpeed, climbed;  // units a second on the flat, and within 3 s up 35 degrees from a standing start
};

class VehicleDrive : public testing::TestWithParam<Performance> {};

TEST_P(VehicleDrive, AcceleratesClimbsStopsAndReverses) {
    const auto [level, topSpeed, climbed] = GetParam();
    TestTrack track(level);
    track.Drive(3, true);
    EXPECT_NEAR(track.Speed(), topSpeed, 0.1);
    track.Drive(1.3f, false, true);
    EXPECT_LT(track.Speed(), 0.6f);
    track.Drive(1, false, true);
    EXPECT_LT(track.Speed(), -2);
    track.Drive(1, true, true);  // both pedals: it brakes, whatever the speed
    EXPECT_NEAR(track.Speed(), 0, 0.3);

    TestTrack hill(level, {{-50, 0}, {2, 0}, {202, 200 * std::tan(35 * DegreesToRadians)}});
    hill.Drive(4, true);
    EXPECT_GT(hill.Speed(), climbed);
}
INSTANTIATE_TEST_SUITE_P(Levels, VehicleDrive, testing::Values(Performance{1, 7.75f, 1}, Performance{25, 14.1f, 6}));

TEST(Vehicle, PedalsTurnItInTheAir) {
    for (const bool gas : {true, false}) {
        TestTrack track(13);
        track.van->Object().SetPosition({20, 9, 0});
        track.Drive(0.02f, false);
        EXPECT_FALSE(track.van->IsGrounded());
        track.Drive(0.6f, gas, !gas);
        EXPECT_GT(track.van->Object().Angle() * (gas ? 1 : -1), 15);
        track.Drive(3, false);
        EXPECT_TRUE(track.van->IsGrounded());
        EXPECT_LT(track.van->health.Normalized(), 1);  // from 9 up
    }
}

TEST(Vehicle, StopsBehindTheFinish) {
    for (const float seconds : {0.0f, 3.0f}) {  // also when it crosses the line without speed
        TestTrack track(25);
        track.Drive(seconds, true);
        const float line = track.van->GetPosition().x;
        track.van->SetRunComplete();
        track.Drive(4, true);
        EXPECT_NEAR(track.Speed(), 0, 0.1);
        EXPECT_LT(track.van->GetPosition().x - line, 10);
        EXPECT_FALSE(track.van->motor.GetNoise().isAccelerating);
    }
}

TEST(Vehicle, RestartsAtTheStartOrInPlace) {
    TestTrack track(25, {{-50, 0}, {1000, 0}}, MakeStack({PackageType::Cube, PackageType::Cube}));
    const auto start = track.van->GetPosition();
    track.Drive(2, true);
    track.van->Object().SetRotation(Quaternion::AboutZ(170));
    track.Drive(1, true);
    track.van->Restart(true);
    EXPECT_FALSE(track.van->IsGrounded());  // until a step has shown that it stands
    track.loop.Run(1);
    EXPECT_NEAR((track.van->GetPosition() - start).Length(), 0, 0.1);
    EXPECT_TRUE(track.van->IsGrounded());
    EXPECT_EQ(track.van->stack->GetDeliveredPackageCount(), 2);

    // The brake holds a van that rolls off right after a restart, before the gas was ever used.
    track.van->Restart(false);
    track.loop.Run(0.04f);
    track.van->Body().SetVelocity({6, 0});
    track.Drive(0.6f, false, true);
    EXPECT_LT(track.Speed(), 3);
}

}  // namespace
}  // namespace Larkspur::CrestlineSystem
