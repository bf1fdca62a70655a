#include "CrestlineSystem/Vehicle/VehicleSubsystem.h"

#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

Task<Shared::UpdatableCollection> VehicleSubsystem::Initialize(Shared::VehicleConfigData config, Shared::StackData stackData, Shared::RunType runType) {
    Shared::UpdatableCollection updatables{{boosterLauncher.Get()}, {}, {}};
    updatables.Concat(co_await vehicle->Initialize(std::move(config), std::move(stackData), boosterLauncher->stackFreeze, runType));
    updatables.Concat(boosterLauncher->GetBoosterUpdatables());
    co_return updatables;
}

std::optional<Shared::UpdatableReplace> VehicleSubsystem::ResetVehicle() {
    boosterLauncher->Restart();  // before the stack is built anew: the freeze lets go of the old one
    return vehicle->Restart(true);
}

Task<std::optional<Shared::UpdatableReplace>> VehicleSubsystem::ReviveVehicle(Vector3 position) {
    constexpr float dropHeight = 0.5f;
    co_await EndOfFrame();  // so that the next picture shows all of it: van, road and camera
    boosterLauncher->Restart();
    vehicle->Restart(false);
    vehicle->Object().SetPosition(position + Vector3{0, dropHeight, 0});
    co_return vehicle->stack->Restart();
}

}  // namespace Larkspur::CrestlineSystem
