/*
 * Checks what a drive looks and sounds like: skins, trail, hood, wheel effects, the driver's face,
 * the engine and the chatter. Each test changes the van's state by driving, damaging, moving or
 * restarting it, lets the loop run so that the effects can follow, and then reads sprites,
 * particles, angles or audio players. Several of them go on to a pause or a restart, to show that
 * the effects also end or come back.
 */
#include <gtest/gtest.h>

#include <set>

#include "CrestlineSystem/Vehicle/WheelGround.h"
#include "TestTrack.h"

namespace Larkspur::CrestlineSystem {
namespace {

using Shared::SkinItems;

TEST(VehicleLooks, WearsWhatIsChosenAndTrailsTheGasPedal) {
    TestTrack track(13);
    auto& looks = *track.van->cosmeticsApplicator;
    looks.ReplaceSkinHandler({.Skin = SkinItems::Taxi, .Wheel = "wheels/cookie", .Trail = "trails/rose-petals", .Cabin = "wheels/8-ball"});
    // Names neither wheel nor cabin, so those two must keep what the first call gave them.
    looks.ReplaceSkinHandler({.Skin = SkinItems::Flames, .Trail = "trails/bubbles"});
    EXPECT_EQ(looks.skinSpriteRenderer->sprite.Name(), "bodywork/flames");
    EXPECT_EQ(looks.backWheelSpriteRenderer->sprite.Name(), "wheels/cookie");  // not named: stays
    EXPECT_EQ(looks.cabinSpriteRenderer->sprite.Name(), "wheels/8-ball");
    // One child means that the new trail has taken the place of the old one and does not run
    // beside it.
    ASSERT_EQ(looks.trailContainer->Children().size(), 1u);
    const auto& trail = *looks.trailContainer->Children()[0]->GetComponent<ParticleSystem>();

    track.loop.Run(1);
    EXPECT_EQ(trail.Count(), 0);
    track.van->Gas();
    track.loop.Run(0.5f);
    EXPECT_GT(trail.Count(), 0);
    track.van->ReleaseGas();
    // Long enough for the particles already in the air to die out, not just for new ones to stop.
    track.loop.Run(3);
    EXPECT_EQ(trail.Count(), 0);
    EXPECT_THROW(looks.ReplaceSkinHandler({.Skin = static_cast<SkinItems>(13)}), std::out_of_range);
}

TEST(VehicleLooks, HoodOpensOnceTheVanIsBadlyHurt) {
    TestTrack track(13);
    auto& hood = *track.van->hoodDamage;
    track.van->health.ApplyDamage(40);
    EXPECT_FALSE(hood.IsOpen());
    // 40 leaves 0.6 of the health and the hood shut; 60 in all leaves 0.4 and opens it.
    track.van->health.ApplyDamage(20);
    track.loop.Run(0.5f);
    EXPECT_GT(hood.Object().LocalAngle(), 5);
    EXPECT_LT(hood.Object().LocalAngle(), 70);
    EXPECT_TRUE(hood.engineBay->IsActive());
    track.van->Restart(true);
    track.loop.Run(0.1f);
    EXPECT_NEAR(hood.Object().LocalAngle(), 0, 0.01);
    EXPECT_FALSE(hood.engineBay->IsActive());
}

TEST(WheelGround, ThrowsUpWhatLiesUnderTheWheel) {
    // The grounds meet at x = 20 and x = 40; the stops at 15, 30 and 50 lie well away from both,
    // so the two wheels share one ground.
    TestTrack track(25, {{-50, 0}, {20, 0}});
    track.AddGround({{20, 0}, {40, 0}}, "road-snow");
    track.AddGround({{40, 0}, {1000, 0}}, "van-body");  // no ground that anybody has thought of: looks like a road
    const auto emitting = [&] {
        std::vector<std::string> names;
        for (const auto* effects : track.van->Object().GetComponentsInChildren<GroundEffects>()) {
            // A wheel is listed when it has both dust and sound, so two equal names stand for two
            // wheels with full effects.
            if (effects->dust->isEmitting && effects->rolling->IsPlaying()) names.push_back(effects->rolling->clip.Name());
        }
        return names;
    };
    using Names = std::vector<std::string>;
    EXPECT_EQ(emitting(), Names());
    const auto driveTo = [&](float x) {
        while (track.van->GetPosition().x < x) track.Drive(0.02f, true);
    };
    driveTo(15);
    EXPECT_EQ(emitting(), (Names{"driving/gravel-loop", "driving/gravel-loop"}));
    driveTo(30);
    EXPECT_EQ(emitting(), (Names{"driving/snow-loop", "driving/snow-loop"}));
    driveTo(50);
    EXPECT_EQ(emitting(), (Names{"driving/gravel-loop", "driving/gravel-loop"}));
    // With game time stopped the van is no longer rolling, and neither dust nor sound may linger.
    track.loop.time.scale = 0;
    track.loop.Run(0.5f);
    EXPECT_EQ(emitting(), Names());
}

TEST(DriverFace, ShowsWhatTheDriveIsLikeAndCalmsDown) {
    TestTrack track(13);
    const auto& face = *track.van->cosmeticsApplicator->brambleHeadSpriteRenderer;
    const auto shown = [&](float seconds) {
        std::set<std::string> names;
        // Looks ten times a second and gathers each face once, so a short one such as the blink is
        // caught among the others.
        for (float time = 0; time < seconds; time += 0.1f) {
            track.loop.Run(0.1f);
            names.insert(face.sprite.Name());
        }
        return names;
    };
    using Names = std::set<std::string>;
    EXPECT_EQ(shown(6), (Names{"van/driver-head", "van/driver-head-blink"}));
    track.van->Object().SetPosition({0, 5, 0});
    EXPECT_TRUE(shown(1.5f).contains("van/driver-head-cheering"));
    // The result is dropped on purpose: this is time for the face to calm down before the next
    // drop.
    shown(2);
    track.van->Object().SetPosition({0, 5, 0});
    // The same height as before, but tilted, which has to turn the cheer into worry.
    track.van->Object().SetRotation(Quaternion::AboutZ(45));
    EXPECT_TRUE(shown(0.3f).contains("van/driver-head-worried"));
    shown(4);
    EXPECT_EQ(shown(6), (Names{"van/driver-head", "van/driver-head-blink"}));
}

TEST(EngineRpmSound, ShiftsGearsAndFallsSilent) {
    TestTrack track(25);
    auto& engine = *track.van->engineRpmSound;
    std::vector<int> gears;
    engine.onVehicleRpmCalculated.Subscribe(gears, [&](float rpm) {
        EXPECT_GE(rpm, 0);
        EXPECT_LE(rpm, 1);
        // Notes a gear when it differs from the last one, so a shift back and forth would show up
        // as 1, 2, 1, 2 and fail the comparison below.
        if (gears.empty() || gears.back() != engine.Gear()) gears.push_back(engine.Gear());
    });
    track.Drive(6, true);
    EXPECT_EQ(gears, (std::vector{1, 2, 3, 4}));
    EXPECT_GT(engine.audioPlayer->pitch, 0.75f);
    track.loop.time.scale = 0;
    track.loop.Run(0.2f);
    EXPECT_LT(engine.audioPlayer->pitch, 1.5f * 0.61f);
    // Set back before the engine winds down, so that the 3 s below pass in game time too.
    track.loop.time.scale = 1;
    track.van->WindDownEngineSound();
    track.loop.Run(3);
    EXPECT_EQ(engine.Rpm(), 0);
    EXPECT_FALSE(engine.audioPlayer->IsPlaying());
    EXPECT_EQ(engine.Gear(), 0);
    EXPECT_EQ(engine.idleAudioPlayer->volume, 0);
    track.van->Restart(true);
    track.loop.Run(1);
    EXPECT_GT(engine.idleAudioPlayer->volume, 0);
}

TEST(MrBrambleChatter, FallsSilentWithTheRunAndSpeaksInTheNext) {
    TestTrack track(13);
    const auto speaksOf = [&](ChatterReaction reaction) {
        // Cut off first, so that IsPlaying tells of this reaction and not of one still sounding.
        track.van->chatter->audioPlayer->Stop();
        track.van->chatter->PlayReaction(reaction);
        return track.van->chatter->audioPlayer->IsPlaying();
    };
    EXPECT_TRUE(speaksOf(ChatterReaction::Flip));
    track.van->WindDownEngineSound();  // lost
    EXPECT_FALSE(speaksOf(ChatterReaction::Flip));
    // A lost run silences the flip but not the dropped parcel; a completed one, further down,
    // silences that as well.
    EXPECT_TRUE(speaksOf(ChatterReaction::DroppedPackage));
    // Restarting lifts the silence with either argument: false here after a loss, true below after
    // a finish.
    track.van->Restart(false);
    EXPECT_TRUE(speaksOf(ChatterReaction::Flip));
    track.van->SetRunComplete();
    EXPECT_FALSE(speaksOf(ChatterReaction::DroppedPackage));
    track.van->Restart(true);
    EXPECT_TRUE(speaksOf(ChatterReaction::DroppedPackage));
}

}  // namespace
}  // namespace Larkspur::CrestlineSystem
