/*
 * Starts and ends a run and joins its parts. Run loads the scene, finds the facade in it and waits
 * for Wire, which builds the course, then the van, and gathers what they want updated into one
 * updater. Last it makes the objects behind Actions(), Events() and Properties(), so those must
 * not be called before Run has finished. Stop unloads the scene.
 */
#include "CrestlineSystem/Facade/CrestlineFacade.h"

#include <utility>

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
    // The facade must sit on the scene's first root or below it, for the other roots are not
    // searched.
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
    // Set before the course is built from this config. The config is shared, so the caller's
    // object changes too.
    mapConfig->SnowParticles = {cameraSubsystem->snow, cameraSubsystem->christmasSnow};
    const bool isEndless = _runType == Shared::RunType::Endless;
    auto& map = isEndless ? static_cast<IMapSubsystem&>(*endlessSubsystem) : *campaignSubsystem;
    // Subscribed before the course is built, or what it announces meanwhile would be lost. Until
    // _updater is set, AddUpdatables keeps such parts in _pendingUpdatables.
    endlessSubsystem->onUpdatablesAdd.Subscribe(*this, &CrestlineFacade::AddUpdatables);
    endlessSubsystem->onUpdatablesRemove.Subscribe(*this, &CrestlineFacade::RemoveUpdatables);

    auto updatables = co_await map.InitializeAsync(mapConfig, vehicleSubsystem->vehicle, cameraSubsystem);
    // An endless run takes the stack from its course, which has been built by now. This is a
    // statement of its own because the next one moves vehicleConfig away, and its Stack must be
    // read before that.
    auto stack = isEndless ? endlessSubsystem->Stack() : vehicleConfig.Stack;
    updatables.Concat(co_await vehicleSubsystem->Initialize(std::move(vehicleConfig), std::move(stack), _runType));
    updatables.Concat(levelTimer->GetUpdatables());
    updatables.Concat(cameraSubsystem->Initialize(vehicleSubsystem->vehicle));
    vehicleSubsystem->Vehicle().stuntTracker.onLanded.Subscribe(*cameraSubsystem, &MapCameraSubsystem::ReactToLanding);
    // Takes over what was announced during the building and leaves the list empty, so nothing is
    // added twice.
    updatables.Concat(std::exchange(_pendingUpdatables, {}));
    _updater = &Shared::Updater::Generate(updatables);

    _events = std::make_unique<CrestlineEvents>(*vehicleSubsystem, map);
    // Binds a reference to the updater, so it can only be made after Generate.
    _actions = std::make_unique<CrestlineActions>(*vehicleSubsystem, *levelTimer, map, *_updater);
    _properties = std::make_unique<CrestlineProperties>(*vehicleSubsystem, *levelTimer, map);
}

void CrestlineFacade::AddUpdatables(const Shared::UpdatableCollection& collection) {
    if (!_updater) return _pendingUpdatables.Concat(collection);
    _updater->AddFrameUpdatables(collection.FrameUpdatables);
    _updater->AddLateUpdatables(collection.LateUpdatables);
    _updater->AddFixedUpdatables(collection.FixedUpdatables);
}

void CrestlineFacade::RemoveUpdatables(const Shared::UpdatableCollection& collection) {
    _updater->RemoveFrameUpdatables(collection.FrameUpdatables);
    _updater->RemoveLateUpdatables(collection.LateUpdatables);
    _updater->RemoveFixedUpdatables(collection.FixedUpdatables);
}

}  // namespace Larkspur::CrestlineSystem
