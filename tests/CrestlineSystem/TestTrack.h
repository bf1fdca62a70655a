#pragma once
// A van on a road of straight lines, without the rest of the run: for tests that need physics and nothing else.
#include "CrestlineSystem/ComponentList.h"
#include "CrestlineSystem/Vehicle/VehicleSubsystem.h"
#include "Engine/ComponentList.h"
#include "Engine/Math/Random.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/MainLoop.h"
#include "Engine/Scenes/Template.h"
#include "Shared/Updates/Updater.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;
using Shared::BoosterType;
using Shared::PackageType;

inline Shared::StackData MakeStack(std::vector<PackageType> packages, float delay = 2) {
    const auto count = packages.size();
    return {"test", std::move(packages), std::vector<int>(count, 25), std::vector<int>(count, 160), 0.7f, delay};
}

inline void RegisterAllComponents() {
    Engine::RegisterComponentTypes(ComponentTypes::Get());
    CrestlineSystem::RegisterComponentTypes(ComponentTypes::Get());
    Randomness() = Random(7);  // always the same parcels
}

class TestTrack {
public:
    /// The road's points run from left to right. The van stands at x = 0, where the road's height must be 0.
    explicit TestTrack(int level, std::vector<Vector2> road = {{-50, 0}, {1000, 0}}, Shared::StackData stack = MakeStack({})) {
        RegisterAllComponents();
        loop.Add<PhysicsWorld>();
        loop.scenes.Create("Track");
        AddGround(std::move(road));
        auto& object = Instantiate(*Asset<Template>("van/van"));
        object.SetPosition({0, 1, 0});
        subsystem = object.GetComponent<VehicleSubsystem>();
        van = subsystem->vehicle.Get();
        Shared::VehicleConfigData config;
        config.CarEngineLevel = config.CarGripLevel = config.CarHandlingLevel = config.CarSuspensionLevel = level;
        const auto ready = subsystem->Initialize(config, std::move(stack), Shared::RunType::Normal);
        loop.Run(0.04f);
        updater = &Shared::Updater::Generate(ready.GetResult());
        loop.Run(0.96f);  // until the springs are at rest
    }

    void AddGround(std::vector<Vector2> points, const Asset<PhysicsMaterial>& material = "road") {
        auto& ground = SceneObject::Create("Ground");
        ground.layer = LayerNumber("Road");
        ground.tag = "Ground";
        auto& edge = ground.AddComponent<EdgeCollider>();
        edge.SetPoints(std::move(points));
        edge.SetMaterial(material);
    }

    void Drive(float seconds, bool gas, bool brake = false) {
        van->motor.isAccelerating = gas;
        van->motor.isBraking = brake;
        loop.Run(seconds);
    }
    float Speed() const { return van->GetVelocity().x; }

    MainLoop loop;
    VehicleSubsystem* subsystem;
    Vehicle* van;
    Shared::Updater* updater;
};

}  // namespace Larkspur::CrestlineSystem
