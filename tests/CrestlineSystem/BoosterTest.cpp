/*
 * Starts boosters on a van on a test track, lets simulated time pass and checks that van, gravity
 * and sounds end up as they were. A snapshot taken before the start is compared with one taken
 * afterwards, and events from the launcher tell when a booster has finished and when it is ready
 * again. The suite with a parameter covers each booster alone; the single tests cover pairs,
 * slopes, early landings, changes of gravity or scene, and a van on its roof. Gravity belongs to
 * the current physics world, so it must be read while the track exists.
 */
#include <gtest/gtest.h>

#include "TestTrack.h"

namespace Larkspur::CrestlineSystem {
namespace {

const std::vector packages{PackageType::RectangleHorizontal, PackageType::Cube, PackageType::Cube};

/// What a booster may change and must put back.
struct VanState {
    // rideHeight is the van's height in tenths, rounded to a whole number, so that small movements
    // of the suspension do not count as a change: 1.52 and 1.54 both give 15.
    float gravity, motorSpeed, friction, wheelMass, wheelScale, frequency, dampingRatio, rideHeight;
    bool isStackEnhanced;
    DESCRIBE(VanState, gravity, motorSpeed, friction, wheelMass, wheelScale, frequency, dampingRatio, rideHeight, isStackEnhanced)

    explicit VanState(const TestTrack& track)
        : gravity(PhysicsWorld::Current().Gravity().y), motorSpeed(track.van->motor.motorSpeed), friction(track.van->wheels.Friction()),
          wheelMass(track.van->wheels.front.Body().Mass()), wheelScale(track.van->wheels.front.collider->Object().LocalScale().x),
          frequency(track.van->wheels.front.joint->Suspension().frequency), dampingRatio(track.van->wheels.front.joint->Suspension().dampingRatio),
          rideHeight(std::round(track.van->GetPosition().y * 10)), isStackEnhanced(track.van->stack->IsStackEnhanced()) {}
};

// GoogleTest finds this function through the type's namespace, so a failed comparison shows the
// values by name and not as raw bytes.
void PrintTo(const VanState& state, std::ostream* out) { *out << PrintValue(state, {}); }

class BoosterEnd : public testing::TestWithParam<BoosterType> {
protected:
    bool Activate() { return track.subsystem->BoosterLauncher().ActivateBooster(GetParam()); }
    // Equal numbers do not prove that the van can be driven, so it is also thrown up and
    // accelerated: it must leave the ground and turn by more than 20 degrees.
    void ExpectNormalVan() {
        EXPECT_EQ(VanState(track), before);
        EXPECT_FALSE(track.subsystem->BoosterLauncher().turboBoost->audioPlayer->IsPlaying());
        track.van->Body().AddImpulse({0, 900});
        track.Drive(0.1f, false);
        track.Drive(0.6f, true);
        EXPECT_FALSE(track.van->IsGrounded());
        EXPECT_GT(track.van->Object().Angle(), 20);  // the pedals turn it again, also beyond the angle at which boosters fly
    }

    TestTrack track{13, {{-50, 0}, {1000, 0}}, MakeStack(packages)};
    // Must be declared after track, since members are initialized in this order and the snapshot
    // reads the van.
    VanState before{track};
};

TEST_P(BoosterEnd, LeavesTheVanAsItWas) {
    int finished = 0, ready = 0;
    float longest = 0;
    track.subsystem->BoosterLauncher().onBoosterFinished.Subscribe(track.loop.scenes.Active(), [&](BoosterType type) {
        EXPECT_EQ(type, GetParam());
        ++finished;
    });
    // Overwritten by each event, so at the end it holds the last share that was told, which must
    // have reached the full 1.
    track.subsystem->BoosterLauncher().onBoosterElapsedTimeChange.Subscribe(track.loop.scenes.Active(), [&](BoosterType, float share) { longest = share; });
    track.subsystem->BoosterLauncher().onBoosterReady.Subscribe(track.loop.scenes.Active(), [&](BoosterType type) {
        EXPECT_EQ(type, GetParam());
        ++ready;
    });
    EXPECT_TRUE(Activate());
    track.loop.Run(1);
    EXPECT_NE(VanState(track), before);
    // Starts at 1 because a second has passed already, and gives up at 12 so that a booster that
    // never gets ready fails the test instead of hanging it.
    for (float time = 1; ready == 0 && time < 12; time += 0.1f) {
        EXPECT_FALSE(Activate()) << time;  // does not start it anew
        track.loop.Run(0.1f);
    }
    EXPECT_EQ(ready, 1);
    EXPECT_GE(finished, 1);
    track.loop.Run(2);
    EXPECT_GE(longest, 1);
    ExpectNormalVan();
}

TEST_P(BoosterEnd, EndsWithARestart) {
    // Restarts at three different moments of a booster's run, all on the same track.
    for (const float seconds : {0.3f, 1.5f, 3.0f}) {
        Activate();
        track.loop.Run(seconds);
        const auto sounds = track.subsystem->BoosterLauncher().Sounds();
        for (auto* sound : sounds) sound->Pause();  // as behind the card that offers it
        track.subsystem->ResetVehicle();
        // A sound that the reset left merely paused would go on here, so half a second later none
        // may be playing.
        for (auto* sound : sounds) sound->Resume();
        track.loop.Run(0.5f);
        EXPECT_TRUE(std::ranges::none_of(sounds, &AudioSource::IsPlaying)) << seconds;
        track.loop.Run(1.5f);
        ExpectNormalVan();
        // The check before has thrown the van about, so it is reset again before the next round.
        track.subsystem->ResetVehicle();
        track.loop.Run(2);
    }
    EXPECT_EQ(track.van->stack->GetDeliveredPackageCount(), static_cast<int>(packages.size()));
}

// Names each case after its booster, as in a suffix of StackFreeze, so a failure can be told and
// filtered by name.
INSTANTIATE_TEST_SUITE_P(All, BoosterEnd, testing::ValuesIn(EnumValues<BoosterType>()), [](const auto& info) { return EnumName(info.param); });

TEST(Booster, TwoAtATimeLeaveTheVanAsItWas) {
    // Both orders of each pair are tried, on a new track each time. If the second booster took the
    // values changed by the first as the normal ones and put those back, the van would stay
    // altered after both had ended.
    for (const auto first : EnumValues<BoosterType>()) {
        for (const auto second : EnumValues<BoosterType>()) {
            for (const float wait : {0.3f, 2.3f}) {
                if (first == second) continue;
                SCOPED_TRACE(Format("{0}, and {1} s later {2}", first, wait, second));
                TestTrack track{13, {{-50, 0}, {1000, 0}}, MakeStack(packages)};
                const VanState before{track};
                track.subsystem->BoosterLauncher().ActivateBooster(first);
                track.loop.Run(wait);
                track.subsystem->BoosterLauncher().ActivateBooster(second);
                track.loop.Run(14);
                EXPECT_EQ(VanState(track), before);
            }
        }
    }
}

TEST(Booster, AParachuteStaysOpenWhereTheRoadRises) {
    // Wheels touch the road while it opens, and with the first two a little later.
    for (const auto [slope, run] : {std::pair{0.3f, 1.0f}, {0.5f, 0.5f}, {0.5f, 1.5f}, {0.65f, 1.0f}, {0.8f, 2.0f}}) {
        // The road is flat up to 10 and then rises evenly over 990 units: a slope of 0.3 ends at a
        // height of 297.
        TestTrack track(13, {{-50, 0}, {10, 0}, {1000, 990 * slope}});
        track.Drive(run, true);
        const auto gravity = PhysicsWorld::Current().Gravity();
        track.subsystem->BoosterLauncher().ActivateBooster(BoosterType::JumpGlide);
        track.Drive(1.8f, true);
        // Gravity that still differs from the start shows that the glide goes on.
        EXPECT_NE(PhysicsWorld::Current().Gravity(), gravity) << slope;
    }
}

TEST(Booster, AGlideThatLandsEarlyIsToldOfOnce) {
    TestTrack track(13, {{-50, 0}, {6, 0}, {16, 4}, {1000, 4}});  // onto a hill
    int finished = 0;
    track.subsystem->BoosterLauncher().onBoosterFinished.Subscribe(track.loop.scenes.Active(), [&](BoosterType) { ++finished; });
    const auto gravity = PhysicsWorld::Current().Gravity();
    track.subsystem->BoosterLauncher().ActivateBooster(BoosterType::JumpGlide);
    track.Drive(4, false);
    // Landing on the hill must give one event in all, with gravity back to its earlier value.
    EXPECT_EQ(finished, 1);
    EXPECT_EQ(PhysicsWorld::Current().Gravity(), gravity);
}

TEST(Booster, AGlideCarriesOnIntoTheNextWorld) {
    TestTrack track(13);
    constexpr Vector2 next{0, -9};
    track.subsystem->BoosterLauncher().ActivateBooster(BoosterType::JumpGlide);
    track.loop.Run(1);
    const auto gliding = PhysicsWorld::Current().Gravity();
    // Gravity is changed from outside during the glide. The glide takes hold again within a tenth
    // of a second, but must then end with this new value and not with the one from its start.
    PhysicsWorld::Current().SetGravity(next);
    track.loop.Run(0.1f);
    EXPECT_EQ(PhysicsWorld::Current().Gravity(), gliding);
    track.loop.Run(10);
    EXPECT_EQ(PhysicsWorld::Current().Gravity(), next);
}

TEST(Booster, ThePoweredGlideGoesWithItsScene) {
    TestTrack track(13);
    const auto gravity = PhysicsWorld::Current().Gravity();
    track.subsystem->BoosterLauncher().ActivateBooster(BoosterType::JumpGlide);
    track.loop.Run(1);
    EXPECT_NE(PhysicsWorld::Current().Gravity(), gravity);
    track.loop.scenes.Unload("Track");
    // One step after the unloading is enough for gravity to be back, with no scene left to run the
    // booster to its end.
    track.loop.Step(0.02f);
    EXPECT_EQ(PhysicsWorld::Current().Gravity(), gravity);
}

TEST(Booster, AVanOnItsRoofLosesTheIce) {
    TestTrack track(13, {{-50, 0}, {1000, 0}}, MakeStack(packages));
    auto& launcher = track.subsystem->BoosterLauncher();
    launcher.ActivateBooster(BoosterType::StackFreeze);
    bool isReady = false;
    launcher.onBoosterReady.Subscribe(track.loop.scenes.Active(), [&](BoosterType) { isReady = true; });
    track.loop.Run(0.5f);
    EXPECT_TRUE(launcher.stackFreeze->IsActive());
    // Turns the van almost upside down and lifts it, so that it comes down on its roof while the
    // stack is frozen. The booster must then end and also report that it is ready again.
    track.van->Object().SetRotation(Quaternion::AboutZ(170));
    track.van->Object().SetPosition({0, 5, 0});
    track.loop.Run(1.5f);
    EXPECT_FALSE(launcher.stackFreeze->IsActive());
    EXPECT_TRUE(isReady);
}

}  // namespace
}  // namespace Larkspur::CrestlineSystem
