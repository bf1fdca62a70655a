#pragma once
// The only way into the driving. A run lives in a scene of its own, "CrestlineScene", which is loaded for it and goes with it.
//
//   const auto facade = co_await CrestlineFacade::Run(course, van);
//   facade->Events().onLoseGame().Subscribe(*this, &Screen::ShowLoss);
//   facade->Actions().ResumeTimer();
//   CrestlineFacade::Stop();
#include "CrestlineSystem/Facade/CrestlineActions.h"
#include "CrestlineSystem/Facade/CrestlineEvents.h"
#include "CrestlineSystem/Facade/CrestlineProperties.h"
#include "CrestlineSystem/MapCamera/MapCameraSubsystem.h"
#include "Engine/Graphics/Window.h"

namespace Larkspur::CrestlineSystem {

class CrestlineFacade : public Engine::Component {
public:
    /// Ends a run that still goes on. Do not call it again before it is done. Fails when the course or the van cannot be built; what
    /// was loaded until then stays for the next Run or Stop to clear.
    static Engine::Task<Engine::Ref<CrestlineFacade>> Run(std::shared_ptr<Shared::MapConfigData> mapConfig, Shared::VehicleConfigData vehicleConfig);
    /// Ends the run at once, with everything that belongs to it. May be called at any time.
    static void Stop();

    const CrestlineActions& Actions() const { return *_actions; }
    const CrestlineEvents& Events() const { return *_events; }
    const CrestlineProperties& Properties() const { return *_properties; }
    Shared::RunType CurrentRunType() const { return _runType; }

    void SetEngineLevel(int level) const { vehicleSubsystem->Vehicle().SetEngineUpgradeLevel(level); }
    void SetGripLevel(int level) const { vehicleSubsystem->Vehicle().SetGripUpgradeLevel(level); }
    void SetHandlingLevel(int level) const { vehicleSubsystem->Vehicle().SetHandlingUpgradeLevel(level); }
    void SetSuspensionLevel(int level) const { vehicleSubsystem->Vehicle().SetSuspensionUpgradeLevel(level); }

    Engine::Ref<VehicleSubsystem> vehicleSubsystem;
    Engine::Ref<CampaignSubsystem> campaignSubsystem;
    Engine::Ref<EndlessSubsystem> endlessSubsystem;
    Engine::Ref<LevelTimerSubsystem> levelTimer;
    Engine::Ref<MapCameraSubsystem> cameraSubsystem;
    DESCRIBE(CrestlineFacade, vehicleSubsystem, campaignSubsystem, endlessSubsystem, levelTimer, cameraSubsystem)

private:
    void AddUpdatables(const Shared::UpdatableCollection& collection);
    void RemoveUpdatables(const Shared::UpdatableCollection& collection);
    Engine::Task<> Wire(std::shared_ptr<Shared::MapConfigData> mapConfig, Shared::VehicleConfigData vehicleConfig);

    const Engine::Window::Motion _motion;
    Shared::RunType _runType = Shared::RunType::Normal;
    Shared::Updater* _updater = nullptr;
    Shared::UpdatableCollection _pendingUpdatables;  // announced before there was an updater
    std::unique_ptr<CrestlineActions> _actions;
    std::unique_ptr<CrestlineEvents> _events;
    std::unique_ptr<CrestlineProperties> _properties;
};

}  // namespace Larkspur::CrestlineSystem
