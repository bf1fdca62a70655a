/*
 * Feeds the stunt tracker and the health of a van by hand, frame by frame, without physics or a
 * scene. The tracker gets the contact of two wheels, the rotation and the step, and answers with
 * events for take-off, high air and landing; the health gets heights and ground contact, and
 * answers with damage and destruction. Both keep state between calls, so the order of the calls
 * matters.
 */
#include <gtest/gtest.h>

#include <limits>

#include "CrestlineSystem/Vehicle/VehicleHealth.h"
#include "CrestlineSystem/Vehicle/VehicleStuntTracker.h"

namespace Larkspur::CrestlineSystem {
namespace {

using Shared::StuntLanding;

/// Flies for some seconds while turning evenly to the end angle; the second wheel comes down so much later than the first.
struct Jump {
    const char* name;
    // Rotation is in degrees, positive for back flips and negative for front flips.
    float seconds, endRotation, secondWheelAfter;
    StuntLanding expected;  // the airtime is checked on its own
};

TEST(StuntTracker, JudgesLandings) {
    constexpr float step = 0.02f;
    // Tilt is what full turns leave over: 730 - 2 * 360 = 10, and -380 + 360 gives 20 without its
    // sign.
    const Jump jumps[] = {
        {"too short for flips", 0.5f, 720, 0, {0, 0, 0, 0, false, false, false}},
        {"two back flips, perfect", 1.2f, 730, 0.08f, {0, 2, 0, 10, true, true, false}},
        {"one front flip, askew", 1.2f, -380, 0, {0, 0, 1, 20, true, false, false}},
        {"on its side", 1.2f, 450, 0, {0, 0, 0, 90, true, false, true}},
        {"second wheel too late", 1.2f, 5, 0.15f, {0, 0, 0, 5, true, false, false}},
    };
    for (const auto& jump : jumps) {
        VehicleStuntTracker tracker;
        std::vector<StuntLanding> landings;
        int takeOffs = 0;
        tracker.onLanded.Subscribe(tracker, [&](const StuntLanding& landing) { landings.push_back(landing); });
        tracker.onAirborne.Subscribe(tracker, [&] { ++takeOffs; });
        tracker.Track(true, true, 0, 0, step, true);
        // Adding 0.5 rounds to the nearest step, as 1.2 / 0.02 may come out just under 60 and be
        // cut to 59.
        const int steps = static_cast<int>(jump.seconds / step + 0.5f);
        for (int at = 0; at < steps; ++at) tracker.Track(false, false, jump.endRotation * static_cast<float>(at) / static_cast<float>(steps), 1, step, true);
        tracker.Track(false, true, jump.endRotation, 0, step, true);
        // Time starts one step after the first wheel's touch; a delay of 0.15 brings the second
        // one down at 0.16.
        for (float time = step; time < 0.3f; time += step) tracker.Track(time > jump.secondWheelAfter, true, jump.endRotation, 0, step, true);
        ASSERT_EQ(landings.size(), 1u) << jump.name;
        EXPECT_EQ(takeOffs, 1) << jump.name;
        EXPECT_NEAR(landings[0].Airtime, jump.seconds, 0.03) << jump.name;
        EXPECT_NEAR(landings[0].LandingTilt, jump.expected.LandingTilt, 0.1) << jump.name;
        // Airtime and tilt were compared with a tolerance above; they are evened out here so that
        // the rest can be compared exactly.
        landings[0].Airtime = 0;
        landings[0].LandingTilt = jump.expected.LandingTilt;
        EXPECT_EQ(landings[0], jump.expected) << jump.name;
    }
}

TEST(StuntTracker, ABounceIsPartOfTheJump) {
    VehicleStuntTracker tracker;
    int landings = 0, highs = 0;
    float airtime = 0;
    tracker.onLanded.Subscribe(tracker, [&](const StuntLanding& landing) {
        ++landings;
        airtime = landing.Airtime;
    });
    tracker.onHighAir.Subscribe(tracker, [&] { ++highs; });
    const auto fly = [&] {
        for (int step = 0; step < 25; ++step) tracker.Track(false, false, 0, std::numeric_limits<float>::infinity(), 0.02f, true);
    };
    fly();
    // One wheel for a single frame ends nothing: 0.5 + 0.02 + 0.5 s add up to one airtime of about
    // 1.
    tracker.Track(false, true, 0, 0, 0.02f, true);
    fly();
    EXPECT_EQ(landings, 0);
    tracker.Track(true, true, 0, 0, 0.02f, true);
    tracker.Track(true, true, 0, 0, 0.02f, true);
    EXPECT_EQ(landings, 1);
    EXPECT_EQ(highs, 1);
    EXPECT_NEAR(airtime, 1, 0.05);
    fly();
    tracker.Track(false, false, 0, 0, 0.02f, false);  // the body is held: the jump is forgotten
    tracker.Track(true, true, 0, 0, 0.02f, true);
    EXPECT_EQ(landings, 1);
}

TEST(VehicleHealth, FallsDoDamageByTheirHeight) {
    VehicleHealth health;
    float damaged = 0;
    int destroyed = 0;
    health.onVehicleDamaged.Subscribe(health, [&](float damage) { damaged += damage; });
    health.onVehicleDestroyed.Subscribe(health, [&] { ++destroyed; });
    const auto fallFrom = [&](float height) {
        damaged = 0;
        // Rises to the height and comes half down again, so the damage has to follow the highest
        // point and not the last one.
        for (const float at : {0.0f, height, height / 2}) health.TrackFall(at, false);
        health.TrackFall(0, true);
        // A second frame on the ground must add nothing, or the sum would show it.
        health.TrackFall(0, true);
        return damaged;
    };
    health.Reset();
    EXPECT_EQ(fallFrom(4), 0);
    EXPECT_EQ(fallFrom(10), 48);
    EXPECT_FLOAT_EQ(health.Normalized(), 0.52f);
    // Reported in full, although the fall before had left less than that.
    EXPECT_EQ(fallFrom(20), 80);  // one fall never does more
    EXPECT_TRUE(health.IsDestroyed());
    EXPECT_EQ(fallFrom(20), 0);
    EXPECT_EQ(destroyed, 1);
    health.Reset();
    EXPECT_EQ(health.Normalized(), 1);
}

}  // namespace
}  // namespace Larkspur::CrestlineSystem
