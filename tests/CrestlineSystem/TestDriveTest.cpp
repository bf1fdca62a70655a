/*
 * Plays whole runs through TestDrive, scene loading included. The first test steers with keys and
 * pointers and leaves by Escape; the second calls the run's actions and fires boosters at set
 * distances before a hanging beam. What Drive and Start return is filled in while the loop runs,
 * so the results are read after a Run.
 */
#include <gtest/gtest.h>

#include "CrestlineSystem/Map/Obstacles/Platforms.h"
#include "CrestlineSystem/TestDrive/TestDrive.h"
#include "Engine/Input/Input.h"
#include "Engine/Scenes/Layers.h"
#include "TestTrack.h"

namespace Larkspur::CrestlineSystem {
namespace {

TEST(TestDrive, IsDrivenByKeysAndFingers) {
    RegisterAllComponents();
    MainLoop loop;
    auto& input = loop.Add<Input>();
    loop.Add<PhysicsWorld>();
    loop.scenes.Create("Game");
    auto& drive = SceneObject::Create("Drive").AddComponent<TestDrive>();
    const auto end = drive.Drive();
    loop.Run(2);
    const auto* run = loop.scenes.Find("CrestlineScene")->Roots().front()->GetComponent<CrestlineFacade>();
    // Reached through a scene that Escape closes below, so neither run nor van may be used after
    // that.
    const auto& van = run->vehicleSubsystem->Vehicle();

    input.PressKey(Key::Right);
    loop.Run(1);
    EXPECT_GT(van.GetVelocity().x, 3);
    // The right key is still held, so this adds the brake to the gas, and braking wins.
    input.PressPointer(1, {0.2f, 0.3f});  // and the left thumb
    loop.Run(1);
    EXPECT_TRUE(van.motor.isAccelerating && van.motor.isBraking);
    EXPECT_NEAR(van.GetVelocity().x, 0, 1);
    // Both are let go, so that the speed below comes from the second pointer alone.
    input.ReleaseKey(Key::Right);
    input.ReleasePointer(1);
    input.PressPointer(2, {0.8f, 0.3f});
    input.PressKey(Key::Digit4);
    loop.Run(1);
    EXPECT_GT(van.GetVelocity().x, 3);
    EXPECT_TRUE(run->vehicleSubsystem->BoosterLauncher().stackFreeze->IsActive());

    input.PressKey(Key::Escape);
    loop.Run(0.1f);
    EXPECT_EQ(end.GetResult(), TestDrive::End::Left);
    EXPECT_FALSE(loop.scenes.Find("CrestlineScene"));
}

/// Whatever part of the stack meets the beam: it is no road, so the parcels below the top one stay where they are.
TEST(TestDrive, ABoosterBeforeALowBeamCostsTheTopParcelAtMost) {
    RegisterAllComponents();
    for (const auto booster : {BoosterType::TurboBoost, BoosterType::JumpGlide}) {
        MainLoop loop;
        loop.Add<PhysicsWorld>();
        loop.scenes.Create("Game");
        TestDrive drive;
        drive.course = "wrecks-ahead";
        const auto start = drive.Start();
        loop.Run(2);
        auto& run = *start.GetResult();
        const auto platforms = run.campaignSubsystem->Object().GetComponentsInChildren<HangingPlatform>(true);
        ASSERT_EQ(platforms.size(), 1u);
        const float beam = platforms.front()->platform->Object().Position().x;
        bool isLost = false;
        run.Events().onLoseGame().Subscribe(run, [&] { isLost = true; });
        const auto& van = run.vehicleSubsystem->Vehicle();
        for (const float before : {12.0f, 10.0f, 8.0f, 6.0f}) {  // the later it is fired, the higher up the stack meets the beam
            run.Actions().Restart();
            // Starting 18 before the beam leaves a run-up of 6 to the earliest firing point and of
            // 12 to the latest.
            const float x = beam - 18;
            // Looks for the Road layer alone, so that the beam or anything else above the road
            // does not stop the ray.
            const auto ground = PhysicsWorld::Current().CastRay({x, 100}, {0, -1}, PhysicsWorld::Unlimited, LayerMask({"Road"}));
            const auto revival = run.Actions().ReviveVehicle({x, ground.point.y + 1, 0}, 0);
            loop.Run(2.5f);
            ASSERT_TRUE(revival.IsDone());
            // Gives each round the same speed to start from, so that the firing point is what
            // differs.
            van.Body().SetVelocity({9, 0});
            run.Actions().Accelerate();
            while (van.GetPosition().x < beam - before) loop.Run(0.02f);
            run.Actions().ActivateBooster(booster);
            loop.Run(2);
            run.Actions().StopAcceleration();
            // A van that stopped short of the beam would keep its parcels and prove nothing.
            EXPECT_GT(van.GetPosition().x, beam);
            EXPECT_FALSE(isLost) << before;
            EXPECT_GE(run.Properties().DeliveredPackageCount(), 4) << before;
        }
    }
}

}  // namespace
}  // namespace Larkspur::CrestlineSystem
