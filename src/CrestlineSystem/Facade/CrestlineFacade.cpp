#include "CrestlineSystem/Facade/CrestlineFacade.h"

#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::CrestlineSystem {
namespace {

constexpr auto sceneName = "CrestlineScene";

}  // namespace

using namespace Engine;

Task<Ref<CrestlineFacade>> CrestlineFacade::Run(std::shared_ptr<Shared::MapConfigData> mapConfig, Shared::VehicleConfigData vehicleConfig) {
    auto& scenes = MainLoop::Current().scenes;
    if (scenes.Find(sceneName)) {
        LogError("CrestlineFacade was already running; force-stopping before re-run.");
        Stop();
    }
    const auto scene = co_await scenes.Load(sceneName, SceneLoading::Additive);
    scenes.SetActive(*scene);  // whatever the run creates belongs to it
    const Ref<CrestlineFacade> facade = scene->Roots().front()->GetComponentInChildren<CrestlineFacade>();
    co_await facade->Wire(std::move(mapConfig), std::move(vehicleConfig));
    co_return facade;
}

void CrestlineFacade::Stop() {
    if (!MainLoop::Current().scenes.Unload(sceneName)) LogWarning("CrestlineFacade is already stopped.");
}

// The order in which the parts are added is the order in which they are called.
Task<> CrestlineFacade::Wire(std::shared_ptr<Shared::MapConfigData> mapConfig, Shared::VehicleConfigData vehicleConfig) {
    _runType = mapConfig->RunType();
    auto updatables = co_await campaignSubsystem->InitializeAsync(mapConfig, vehicleSubsystem->vehicle, {});
    auto stack = vehicleConfig.Stack;
    updatables.Concat(co_await vehicleSubsystem->Initialize(std::move(vehicleConfig), std::move(stack), _runType));
    updatables.Concat(levelTimer->GetUpdatables());
    auto& updater = Shared::Updater::Generate(updatables);
    _events = std::make_unique<CrestlineEvents>(*vehicleSubsystem, *campaignSubsystem);
    _actions = std::make_unique<CrestlineActions>(*vehicleSubsystem, *levelTimer, *campaignSubsystem, updater);
    _properties = std::make_unique<CrestlineProperties>(*vehicleSubsystem, *levelTimer, *campaignSubsystem);
}

}  // namespace Larkspur::CrestlineSystem
