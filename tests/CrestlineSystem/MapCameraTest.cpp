/*
 * Checks the camera of a run with a simple vehicle whose position, speed and heights the tests set
 * by hand. After each step of the loop the camera subsystem is updated by hand too, and the tests
 * then read the position and size of the camera. A last test covers how the camera of the
 * interface is laid over that of the run.
 */
#include <gtest/gtest.h>

#include "CrestlineSystem/MapCamera/UICameraStacker.h"
#include "CrestlineSystem/MapCamera/MapCameraSubsystem.h"
#include "CrestlineSystem/MapCamera/RoadSight.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/MainLoop.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::CrestlineSystem {
namespace {

using namespace Engine;

// Its place is that of its scene object, while the speed is a separate field. A test can thus
// report a speed without any movement, or move the vehicle without speed.
class Traveller : public Component, public IVehicle {
public:
    Vector2 velocity;
    float stackHeight = 0, parachuteHeight = 0;
    Vector3 GetPosition() const override { return Object().Position(); }
    float GetStackHeight() const override { return stackHeight; }
    float GetParachuteHeight() const override { return parachuteHeight; }
    Vector2 GetVelocity() const override { return velocity; }
    void SetEngineUpgradeLevel(int) override {}
    void SetGripUpgradeLevel(int) override {}
    void SetSuspensionUpgradeLevel(int) override {}
    void SetHandlingUpgradeLevel(int) override {}
    void SetBreakForce(int) override {}
};

TEST(MapCamera, FollowsStepsBackAndShakes) {
    MainLoop loop;
    auto& van = SceneObject::Create("Van").AddComponent<Traveller>();
    auto& eye = SceneObject::Create("Eye");
    auto& camera = eye.AddComponent<Camera>();
    auto& subsystem = eye.AddComponent<MapCameraSubsystem>();
    subsystem.mainOrthographicCamera = camera;
    subsystem.vehicleOffset = {2, 1};
    const auto watch = [&](float seconds) {
        for (float time = 0; time < seconds; time += 0.02f) {
            loop.Step(0.02f);
            subsystem.ManagedUpdate();
        }
    };
    van.stackHeight = 7.6f;
    subsystem.Initialize(van);
    EXPECT_NEAR(camera.size, 5.93, 0.01);  // a high stack needs two thirds of the room
    van.stackHeight = 5;
    subsystem.Initialize(van);
    EXPECT_FLOAT_EQ(camera.size, 3.8f);

    van.Object().SetPosition({30, 3});
    watch(0.2f);
    // The offset of {2, 1} is added to the van's place {30, 3}, which gives {32, 4}.
    EXPECT_NEAR(eye.Position().x, 32, 0.001);
    EXPECT_NEAR(eye.Position().y, 4, 0.001);
    // The speed points backwards, and the picture has to widen all the same.
    van.velocity = {-20, 0};
    watch(20);
    EXPECT_NEAR(camera.size, 10.2, 0.1);  // beyond the usual, at twice the usual speed
    van.velocity = {};
    watch(5);
    // Standing still does not narrow the picture again; the jump back from 30 to 10 below does.
    EXPECT_NEAR(camera.size, 10.2, 0.1);
    van.Object().SetPosition({10, 3});  // another try
    watch(0.02f);
    EXPECT_FLOAT_EQ(camera.size, 3.8f);
    van.Object().SetPosition({30, 3});
    watch(0.02f);

    subsystem.ReactToLanding({.IsPerfect = true});
    watch(0.1f);
    EXPECT_NE(eye.Position().x, 32);
    watch(0.3f);
    // The shake has to die out completely within 0.4 seconds and leave no offset behind.
    EXPECT_NEAR(eye.Position().x, 32, 0.001);
}

/// A revive builds the stack anew, maybe far below the start.
TEST(MapCamera, KeepsAFlyingVanInThePictureAfterARevive) {
    MainLoop loop;
    loop.Add<PhysicsWorld>();
    auto& road = SceneObject::Create("Road");
    road.layer = LayerNumber("Road");
    road.AddComponent<EdgeCollider>().SetPoints({{-20, -60}, {200, -60}});
    auto& van = SceneObject::Create("Van").AddComponent<Traveller>();
    auto& eye = SceneObject::Create("Eye");
    auto& subsystem = eye.AddComponent<MapCameraSubsystem>();
    subsystem.mainOrthographicCamera = eye.AddComponent<Camera>();
    eye.AddComponent<RoadSight>();
    van.stackHeight = 5;
    subsystem.Initialize(van);

    van.velocity = {10, 0};
    // The height is no longer above zero: the stack now ends 5 units above the road at -60, and
    // the van flies 18 units above that road.
    van.stackHeight = -55;
    van.Object().SetPosition({30, -42});
    for (const float parachuteHeight : {0.0f, 3.0f}) {
        van.parachuteHeight = parachuteHeight;
        for (int frame = 0; frame < 100; ++frame) {
            loop.Step(0.02f);
            subsystem.ManagedUpdate();
        }
        // The size is half the height of the picture, so the sum is its upper edge. It has to lie
        // 4 units above the van, and higher still by the height of the parachute.
        EXPECT_GT(eye.Position().y + subsystem.mainOrthographicCamera->size, -42 + 4 + parachuteHeight);
    }
}

TEST(UICameraStacker, PutsTheInterfaceOverTheRun) {
    MainLoop loop;
    auto& runEye = SceneObject::Create("RunEye");
    auto& runCamera = runEye.AddComponent<Camera>();
    auto& stacker = runEye.AddComponent<UICameraStacker>();  // no interface yet
    auto& screenEye = SceneObject::Create("ScreenEye");
    screenEye.tag = "UICamera";
    auto& screenCamera = screenEye.AddComponent<Camera>();
    // The second round shows that switching off undoes the link and that switching on again does
    // not add the interface twice. The first finds a camera that did not exist when the stacker
    // was added.
    for (int time = 0; time < 2; ++time) {
        stacker.SetEnabled(false);
        EXPECT_TRUE(runCamera.overlays.empty());
        EXPECT_FALSE(screenCamera.isOverlay);
        stacker.SetEnabled(true);
        EXPECT_EQ(runCamera.overlays.size(), 1u);
        EXPECT_TRUE(screenCamera.isOverlay);
    }
}

}  // namespace
}  // namespace Larkspur::CrestlineSystem
