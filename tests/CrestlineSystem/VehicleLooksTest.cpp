#include <gtest/gtest.h>

#include "TestTrack.h"

namespace Larkspur::CrestlineSystem {
namespace {

using Shared::SkinItems;

TEST(VehicleLooks, WearsWhatIsChosenAndTrailsTheGasPedal) {
    TestTrack track(13);
    auto& looks = *track.van->cosmeticsApplicator;
    looks.ReplaceSkinHandler({.Skin = SkinItems::Taxi, .Wheel = "wheels/cookie", .Trail = "trails/rose-petals"});
    looks.ReplaceSkinHandler({.Skin = SkinItems::Flames, .Trail = "trails/bubbles"});
    EXPECT_EQ(looks.skinSpriteRenderer->sprite.Name(), "skins/flames-bodywork");
    EXPECT_EQ(looks.backWheelSpriteRenderer->sprite.Name(), "wheels/cookie");  // not named: stays
    ASSERT_EQ(looks.trailContainer->Children().size(), 1u);
    const auto& trail = *looks.trailContainer->Children()[0]->GetComponent<ParticleSystem>();

    track.loop.Run(1);
    EXPECT_EQ(trail.Count(), 0);
    track.van->Gas();
    track.loop.Run(0.5f);
    EXPECT_GT(trail.Count(), 0);
    track.van->ReleaseGas();
    track.loop.Run(3);
    EXPECT_EQ(trail.Count(), 0);
    EXPECT_THROW(looks.ReplaceSkinHandler({.Skin = static_cast<SkinItems>(13)}), std::out_of_range);
}

TEST(VehicleLooks, HoodOpensOnceTheVanIsBadlyHurt) {
    TestTrack track(13);
    auto& hood = *track.van->hoodDamage;
    track.van->health.ApplyDamage(40);
    EXPECT_FALSE(hood.IsOpen());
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

TEST(EngineRpmSound, ShiftsGearsAndFallsSilent) {
    TestTrack track(25);
    auto& engine = *track.van->engineRpmSound;
    std::vector<int> gears;
    engine.onVehicleRpmCalculated.Subscribe(gears, [&](float rpm) {
        EXPECT_GE(rpm, 0);
        EXPECT_LE(rpm, 1);
        if (gears.empty() || gears.back() != engine.Gear()) gears.push_back(engine.Gear());
    });
    track.Drive(6, true);
    EXPECT_EQ(gears, (std::vector{1, 2, 3, 4}));
    EXPECT_GT(engine.audioPlayer->pitch, 0.75f);
    track.loop.time.scale = 0;
    track.loop.Run(0.2f);
    EXPECT_LT(engine.audioPlayer->pitch, 1.5f * 0.61f);
    track.loop.time.scale = 1;
    track.van->WindDownEngineSound();
    track.loop.Run(3);
    EXPECT_EQ(engine.Rpm(), 0);
    EXPECT_FALSE(engine.audioPlayer->IsPlaying());
    EXPECT_EQ(engine.Gear(), 0);
}

}  // namespace
}  // namespace Larkspur::CrestlineSystem
