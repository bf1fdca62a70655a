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
    track.Drive(1, false);
    EXPECT_NEAR(track.Speed(), 0.8f * topSpeed, 0.1);  // so that one feels the foot off the gas
    track.Drive(3, true);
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
INSTANTIATE_TEST_SUITE_P(Levels, VehicleDrive, testing::Values(Performance{1, 7.75f, 0.5f}, Performance{25, 13.8f, 6}));

constexpr float climbAngle = 30;
/// Level up to there, then a gentle bend into a climb.
std::vector<Vector2> RoadUp(float from, float length) {
    std::vector<Vector2> road{{-50, 0}, {from, 0}};
    constexpr float radius = 14;
    for (float turn = 1; turn <= climbAngle; ++turn) road.push_back(road[1] + Vector2{0, radius} - Vector2{0, radius}.Rotated(turn));
    road.push_back(road.back() + Vector2{length, 0}.Rotated(climbAngle));
    return road;
}

TEST(Vehicle, LaboursUphillWithAWeakEngineOrBaldTyres) {
    for (const auto [engine, tyres, isStrong] : {std::tuple{13, 1, false}, {1, 13, false}, {13, 13, true}}) {
        TestTrack hill(13, RoadUp(30, 100));
        hill.van->SetEngineUpgradeLevel(engine);
        hill.van->SetGripUpgradeLevel(tyres);
        hill.Drive(10, true);
        EXPECT_EQ(hill.Speed() > 7, isStrong) << engine << ", " << tyres << ": " << hill.Speed();
        EXPECT_EQ(hill.van->motor.GetNoise().strain > 0.5f, !isStrong) << "this is seen and heard";
        EXPECT_GT(hill.Speed(), 1) << "it never stops";
    }
}

TEST(Vehicle, PumpingTheGasGetsItUpHills) {
    TestTrack hill(1, RoadUp(10, 100));
    hill.Drive(5, true);
    for (int time = 0; time < 10; ++time) {
        const float from = hill.van->GetPosition().x;
        hill.Drive(0.4f, false);
        hill.Drive(0.4f, true);
        EXPECT_GT(hill.van->GetPosition().x, from) << "it rolls back further than it climbs";
    }
}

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

/// Over a kicker of 30 degrees at full speed; the pedals are what `press` says so many seconds after take-off.
Shared::StuntLanding Leap(int level, const std::function<void(TestTrack&, float)>& press) {
    constexpr float drop = 9;
    auto road = RoadUp(80, 1.5f);
    road.push_back({road.back().x + 0.05f, -drop});
    road.push_back({1000, -drop});
    TestTrack track(level, road);
    Shared::StuntLanding landing;
    track.van->stuntTracker.onLanded.Subscribe(track.loop.scenes.Active(), [&](const Shared::StuntLanding& each) { landing = each; });
    while (track.van->GetPosition().x < 82 || track.van->IsGrounded()) track.Drive(0.02f, true);
    for (float time = 0; landing.Airtime < 1 && time < 5; time += 0.02f) press(track, time);
    return landing;
}

TEST(Vehicle, PumpingThePedalFlipsItAndHoldingTheGasLandsItOnItsTail) {
    const auto held = Leap(1, [](TestTrack& track, float) { track.Drive(0.02f, true); });
    EXPECT_EQ(held.BackFlips + held.FrontFlips, 0);
    EXPECT_GT(held.LandingTilt, 40);
    // Pressed for 0.3 s, let go for a moment: how long that is differs from hand to hand.
    for (const int level : {13, 25}) {
        int landed = 0;
        for (const float pause : {0.06f, 0.08f, 0.1f, 0.12f, 0.14f}) {
            const auto pumped = Leap(level, [pause, turned = 0.0f, last = 30.0f](TestTrack& track, float time) mutable {
                const bool isDown = std::fmod(time, 0.3f + pause) < 0.3f && turned > -290;
                track.Drive(0.02f, false, isDown);
                turned += WrapAngle(track.van->Object().Angle() - last);
                last = track.van->Object().Angle();
            });
            landed += pumped.FrontFlips == 1 && !pumped.IsCrashed;
        }
        EXPECT_GE(landed, 4) << "of five, with handling " << level;
    }
}

/// The gas that has stood it up there does not hold it.
TEST(Vehicle, CannotStandOnItsTail) {
    for (const float tilt : {75.0f, 90.0f, 100.0f}) {
        TestTrack track(7, {{-50, 0}, {1000, 0}}, MakeStack({PackageType::RectangleHorizontal, PackageType::Cube, PackageType::Cube}));
        track.van->Object().SetPosition({20, 2.3f, 0});
        track.van->Object().SetRotation(Quaternion::AboutZ(tilt));
        track.Drive(6, true);
        EXPECT_GT(track.van->GetPosition().x, 30) << "put down at " << tilt << " degrees";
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
