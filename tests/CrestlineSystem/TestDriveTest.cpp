#include <gtest/gtest.h>

#include "CrestlineSystem/TestDrive/TestDrive.h"
#include "Engine/Input/Input.h"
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
    const auto& van = run->vehicleSubsystem->Vehicle();

    input.PressKey(Key::Right);
    loop.Run(1);
    EXPECT_GT(van.GetVelocity().x, 3);
    input.PressPointer(1, {0.2f, 0.3f});  // and the left thumb
    loop.Run(1);
    EXPECT_TRUE(van.motor.isAccelerating && van.motor.isBraking);
    EXPECT_NEAR(van.GetVelocity().x, 0, 1);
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

}  // namespace
}  // namespace Larkspur::CrestlineSystem
