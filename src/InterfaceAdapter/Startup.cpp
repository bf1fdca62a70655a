/*
 * Starts the game in two awaited halves, services and then interface, and folds the progress of
 * both into one event. Run does both halves; BuildInterface can also be entered alone with running
 * services. It fills the config with presenters, controllers and the game design, and only then
 * moves it into MvvmRepo, which yields the router. Clear undoes this from the interface back to
 * the services.
 */
#include "InterfaceAdapter/Startup.h"

#include "Application/Startup.h"
#include "InterfaceAdapter/Abstraction/AppServices.h"
#include "InterfaceAdapter/Challenge/EndlessLeaderboardPresenter.h"
#include "InterfaceAdapter/Home/HomePresenter.h"
#include "InterfaceAdapter/Home/LayoutPresenter.h"
#include "InterfaceAdapter/Map/AchievementController.h"
#include "InterfaceAdapter/Map/AchievementGalleryPresenter.h"
#include "InterfaceAdapter/Map/MapPresenter.h"
#include "InterfaceAdapter/Outside/AdvertisementController.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "InterfaceAdapter/Outside/CrashlyticsController.h"
#include "InterfaceAdapter/Outside/ReviewController.h"
#include "InterfaceAdapter/Rewards/LiveOpsController.h"
#include "InterfaceAdapter/Rewards/VipPresenter.h"
#include "InterfaceAdapter/Run/DeliveryPresenter.h"
#include "InterfaceAdapter/Run/GameplayController.h"
#include "InterfaceAdapter/Run/GameplayPresenter.h"
#include "InterfaceAdapter/Run/LevelController.h"
#include "InterfaceAdapter/Run/TutorialController.h"
#include "InterfaceAdapter/Settings/SettingsController.h"
#include "InterfaceAdapter/Settings/SettingsPresenter.h"
#include "InterfaceAdapter/Shop/ShopController.h"
#include "InterfaceAdapter/Shop/ShopPresenter.h"
#include "InterfaceAdapter/Shop/UpgradeController.h"
#include "InterfaceAdapter/Shop/UserController.h"
#include "InterfaceAdapter/Wardrobe/CustomizeController.h"
#include "InterfaceAdapter/Wardrobe/ExclusiveGaragePresenter.h"
#include "InterfaceAdapter/Wardrobe/UpgradePresenter.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;

namespace {

// The interface gets the remaining 0.3. Half-way through the services reports 0.7 * 0.5 = 0.35;
// half-way through the interface reports 0.3 * 0.5 + 0.7 = 0.85.
constexpr float servicesShare = 0.7f;

/// Every presenter and controller of the game. Presenters are bound first.
std::vector<std::shared_ptr<Common::IPresenter>> MakePresenters() {
    return {
        std::make_shared<HomePresenter>(),
        std::make_shared<SettingsPresenter>(),
        std::make_shared<LayoutPresenter>(),
        std::make_shared<ShopPresenter>(),
        std::make_shared<VipPresenter>(),
        std::make_shared<DeliveryPresenter>(),
        std::make_shared<EndlessLeaderboardPresenter>(),
        std::make_shared<GameplayPresenter>(),
        std::make_shared<AchievementGalleryPresenter>(),
        std::make_shared<UpgradePresenter>(),
        std::make_shared<ExclusiveGaragePresenter>(),
        std::make_shared<MapPresenter>(),
    };
}
// As with the presenters, a new controller must be added to its list here: these two lists are
// what BuildInterface binds and hands to MvvmRepo.
std::vector<std::shared_ptr<Common::IController>> MakeControllers() {
    return {
        std::make_shared<AchievementController>(),
        std::make_shared<AdvertisementController>(),
        std::make_shared<AnalyticsController>(),
        std::make_shared<CrashlyticsController>(),
        std::make_shared<CustomizeController>(),
        std::make_shared<GameplayController>(),
        std::make_shared<LevelController>(),
        std::make_shared<LiveOpsController>(),
        std::make_shared<ReviewController>(),
        std::make_shared<SettingsController>(),
        std::make_shared<ShopController>(),
        std::make_shared<TutorialController>(),
        std::make_shared<UpgradeController>(),
        std::make_shared<UserController>(),
    };
}

// The cast goes sideways from the interface type to ServiceUser. Being a cast to a reference, it
// throws std::bad_cast for an object that does not derive from ServiceUser, so a wrong entry in
// the lists stops the start here.
template <class T>
void BindAll(const std::vector<std::shared_ptr<T>>& users, Application::AppServiceLocator& services) {
    for (const auto& user : users) dynamic_cast<ServiceUser&>(*user).InternalBindDependencies(services);
}

}  // namespace

// When BuildInterface is called alone, the values raised here begin at 0.7 and not at 0.
Event<float> Startup::onProgressChange;

Task<Common::Router*> Startup::Run(Common::MvvmRepo::Config interface, std::shared_ptr<const Core::GameDesignConfig> gameDesignConfig,
                                   CancellationToken cancellationToken) {
    Lifetime relay;  // hears of the services only during this start
    // Subscribed before the services start, so that their earliest progress is passed on too.
    Application::Startup::onProgressChange.Subscribe(relay, [](float progress) { onProgressChange.Raise(servicesShare * progress); });
    // The token is not passed here; it reaches only the interface half.
    const auto services = co_await Application::Startup::Run(gameDesignConfig);
    co_return co_await BuildInterface(std::move(interface), services, gameDesignConfig, cancellationToken);
}

// Config and shared pointers are taken by value, so the coroutine's frame keeps them alive while
// it is suspended.
Task<Common::Router*> Startup::BuildInterface(Common::MvvmRepo::Config interface, std::shared_ptr<Application::AppServiceLocator> services,
                                              std::shared_ptr<const Core::GameDesignConfig> gameDesignConfig, CancellationToken cancellationToken) {
    AppServices::Bind(services);
    interface.PresenterDict = MakePresenters();
    interface.ControllerList = MakeControllers();
    // Both lists get their services before MvvmRepo takes them over, because a presenter's
    // Initialize may already ask for one, as that of ExclusiveGaragePresenter does.
    BindAll(interface.PresenterDict, *services);
    BindAll(interface.ControllerList, *services);
    interface.GameDesign = gameDesignConfig;
    // Maps 0 to 0.7 and 1 to 1, so the bar continues where the services left it.
    interface.UpdateProgressAction = [](float progress) { onProgressChange.Raise((1 - servicesShare) * progress + servicesShare); };
    co_return co_await Common::MvvmRepo::Initialize(std::move(interface), cancellationToken);
}

void Startup::Clear() {
    // The repo goes first because presenters and controllers work through the services; the
    // services themselves are cleared last.
    Common::MvvmRepo::Clear();
    AppServices::Bind(nullptr);
    Application::Startup::Clear();
}

}  // namespace Larkspur::InterfaceAdapter
