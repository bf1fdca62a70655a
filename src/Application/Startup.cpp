/*
 * Brings the game up in stages and takes it down again. Adapters are registered first; Run then
 * starts them side by side, opens the repositories on top of the storage adapters and registers
 * the services with repositories, adapters and game design. All of it hangs on one Running object
 * behind RunningServices, made on first use and dropped by Clear. An adapter that fails or times
 * out is logged and marked as failed, while a port that Require asks for and nobody registered
 * throws.
 */
#include "Application/Startup.h"

#include "Application/Map/AchievementService.h"
#include "Application/Outside/AdvertisementService.h"
#include "Application/Outside/AnalyticsService.h"
#include "Application/Outside/CrashlyticsService.h"
#include "Application/Outside/NotificationService.h"
#include "Application/Outside/ReviewPromptService.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Run/AirLessonService.h"
#include "Application/Run/GameplayService.h"
#include "Application/Run/LevelService.h"
#include "Application/Run/TutorialService.h"
#include "Application/Settings/SettingsService.h"
#include "Application/Shop/ShopService.h"
#include "Application/Shop/UpgradeService.h"
#include "Application/Shop/UserService.h"
#include "Application/Wardrobe/CustomizeService.h"
#include "Core/Infrastructures/BootStatusTracker.h"
#include "Core/Infrastructures/Storage.h"
#include "Engine/Basics/Log.h"
#include "Engine/Tasks/FrameWait.h"
#include "Persistence/Startup.h"

namespace Larkspur::Application {

using namespace Engine;
using Core::BootStatusTracker;
using Core::IInfrastructure;

namespace {

/// What lives as long as the process.
struct Running {
    // The order of these fields matters: members are destroyed in reverse, so the services are let
    // go first and the game design last.
    std::shared_ptr<const Core::GameDesignConfig> gameDesign;
    InfrastructureLocator infrastructures;
    std::shared_ptr<Persistence::RepositoryLocator> repositories;
    std::shared_ptr<AppServiceLocator> services;
};

// Handed out by reference so that Infrastructures can fill it and Clear can empty it. Null means
// that nothing has been set up yet, or not since the last Clear.
std::unique_ptr<Running>& RunningServices() {
    static std::unique_ptr<Running> running;
    return running;
}

/// An adapter that the start cannot do without.
template <class TPort>
TPort& Require(const InfrastructureLocator& infrastructures) {
    auto* adapter = infrastructures.Get<TPort>();
    if (!adapter) throw std::logic_error("the game was started without " + ShortTypeName(typeid(TPort)));
    return *adapter;
}

// For a polymorphic object typeid gives the actual class, so tracker and logs name the concrete
// adapter and not the interface.
std::type_index ClassOf(const IInfrastructure& infrastructure) { return typeid(infrastructure); }

}  // namespace

// Raised only for adapters that the start waits for. If there are none it is never raised, so a
// listener must not depend on seeing a 1.
Event<float> Startup::onProgressChange;

// Services and repositories are still null when Run has not got that far, hence the checks; the
// adapters are ended in any case.
void Startup::Clear() {
    auto& running = RunningServices();
    if (!running) return;
    if (running->services) running->services->EndAll();
    if (running->repositories) running->repositories->EndAll();
    running->infrastructures.EndAll();
    TaskPromiseBase::EndAllFree();  // what they have started may still use them
    running = nullptr;
}

InfrastructureLocator& Startup::Infrastructures() {
    auto& running = RunningServices();
    if (!running) running = std::make_unique<Running>();
    return running->infrastructures;
}

// The name has to be formed as in the two initialize methods, or the tracker would get different
// names for one adapter.
void Startup::Remember(const IInfrastructure& infrastructure) { BootStatusTracker::RegisterInfrastructure(ShortTypeName(ClassOf(infrastructure))); }

std::vector<std::shared_ptr<AppService>> Startup::MakeServices() {
    return {
        std::make_shared<AchievementService>(),
        std::make_shared<AdvertisementService>(),
        std::make_shared<AirLessonService>(),
        std::make_shared<AnalyticsService>(),
        std::make_shared<CrashlyticsService>(),
        std::make_shared<CustomizeService>(),
        std::make_shared<GameplayService>(),
        std::make_shared<LevelService>(),
        std::make_shared<LiveOpsService>(),
        std::make_shared<NotificationService>(),
        std::make_shared<ReviewPromptService>(),
        std::make_shared<SettingsService>(),
        std::make_shared<ShopService>(),
        std::make_shared<TutorialService>(),
        std::make_shared<UpgradeService>(),
        std::make_shared<UserService>(),
    };
}

Task<std::shared_ptr<AppServiceLocator>> Startup::Run(std::shared_ptr<const Core::GameDesignConfig> gameDesignConfig,
                                                      std::vector<std::shared_ptr<AppService>> services) {
    // Also makes the Running object if there is none yet, which the dereference of RunningServices
    // below relies on.
    auto& infrastructures = Infrastructures();
    co_await InitializeInfrastructures();
    // An analytics adapter must be registered but need not be ready: it may have failed, or still
    // be starting as a deferred one, and then the event is skipped.
    if (auto& analytics = Require<Core::IAnalytics>(infrastructures); analytics.IsInitialized()) analytics.NewDesignEvent({"Tut_01", "MainMenu_Splash"});

    auto& running = *RunningServices();
    running.gameDesign = gameDesignConfig;
    running.repositories = co_await Persistence::Startup::Run(Require<Core::ILocalFileStorage>(infrastructures), Require<Core::IRemoteFileStorage>(infrastructures),
                                                              Require<Core::ILocalPrefsStorage>(infrastructures), gameDesignConfig->LevelConfig,
                                                              Require<Core::IOnlineDataStorage>(infrastructures));
    running.services = std::make_shared<AppServiceLocator>();
    // Needs the finished repositories: a service such as CustomizeService gets its own from them
    // in OnInitialize.
    running.services->InternalRegisterAll(services, *running.repositories, infrastructures, *gameDesignConfig);
    co_return running.services;
}

/// Starts all of them at once and waits for those that the game cannot do without for long.
Task<> Startup::InitializeInfrastructures() {
    std::vector<IInfrastructure*> startList;
    int count = 0;
    for (auto* service : Infrastructures().GetAll()) {
        auto* infrastructure = dynamic_cast<IInfrastructure*>(service);
        if (infrastructure->IsStartedOnDemand()) continue;
        startList.push_back(infrastructure);
        if (!infrastructure->CanDeferStartup()) ++count;
    }

    const auto finished = std::make_shared<int>(0);
    // Captures nothing on purpose of lifetime: captures live in the lambda object, which is gone
    // when this method returns, while deferred adapters may still be starting. Parameters are kept
    // in the coroutine itself, and the shared counter lives as long as its last user.
    const auto start = [](IInfrastructure& infrastructure, std::shared_ptr<int> finished, int count) -> Task<> {
        co_await InitializeInfrastructure(infrastructure);
        if (infrastructure.CanDeferStartup()) co_return;
        // Failed and timed-out adapters count too, as InitializeInfrastructure handles both. With
        // a count of 4 the listeners get 0.25, 0.5, 0.75 and 1. Deferred adapters have left above,
        // so a count of 0 never becomes the divisor.
        ++*finished;
        onProgressChange.Raise(static_cast<float>(*finished) / static_cast<float>(count));
    };
    for (auto* infrastructure : startList) {
        BootStatusTracker::MarkStarted(ShortTypeName(ClassOf(*infrastructure)));
        start(*infrastructure, finished, count).Forget();
    }
    // True from the beginning when every adapter is deferred or started on demand.
    co_await WaitUntil([finished, count] { return *finished >= count; });
}

Task<> Startup::InitializeInfrastructure(IInfrastructure& infrastructure) {
    const auto type = ClassOf(infrastructure);
    const auto name = ShortTypeName(type);
    try {
        BootStatusTracker::MarkInitializing(name);
        co_await WithTimeout(infrastructure.Initialize(), infrastructure.CanBlockStartup() ? 15 : 10);
        BootStatusTracker::MarkFinished(name);
        co_return;
    } catch (const TimedOut&) {
        LogError("[Startup] InitializeInfrastructure:{0} -- Timed out!", type);
    } catch (const std::exception& error) {
        LogError("[{0}] {1}:{2} -- Exception: {3} -- Stack: {4}", "Startup", "InitializeInfrastructure", type, error, "");
    }
    // Reached only from the two handlers, since success returns inside the try block.
    infrastructure.ForceFinishInitialization();
    BootStatusTracker::MarkFailed(name);
}

}  // namespace Larkspur::Application
