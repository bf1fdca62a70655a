#include "InterfaceAdapter/Startup.h"

#include "Application/Startup.h"
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Abstraction/AppServices.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;

namespace {

constexpr float servicesShare = 0.7f;

/// Every presenter and controller of the game. Presenters are bound first.
std::vector<std::shared_ptr<Common::IPresenter>> MakePresenters() { return {}; }
std::vector<std::shared_ptr<Common::IController>> MakeControllers() { return {}; }

template <class T>
void BindAll(const std::vector<std::shared_ptr<T>>& users, Application::AppServiceLocator& services) {
    for (const auto& user : users) dynamic_cast<ServiceUser&>(*user).InternalBindDependencies(services);
}

}  // namespace

Event<float> Startup::onProgressChange;

Task<Common::Router*> Startup::Run(Common::MvvmRepo::Config interface, std::shared_ptr<const Core::GameDesignConfig> gameDesignConfig,
                                   CancellationToken cancellationToken) {
    Lifetime relay;  // hears of the services only during this start
    Application::Startup::onProgressChange.Subscribe(relay, [](float progress) { onProgressChange.Raise(servicesShare * progress); });
    const auto services = co_await Application::Startup::Run(gameDesignConfig);
    AppServices::Bind(services);

    interface.PresenterDict = MakePresenters();
    interface.ControllerList = MakeControllers();
    BindAll(interface.PresenterDict, *services);
    BindAll(interface.ControllerList, *services);
    interface.GameDesign = gameDesignConfig;
    interface.UpdateProgressAction = [](float progress) { onProgressChange.Raise((1 - servicesShare) * progress + servicesShare); };
    co_return co_await Common::MvvmRepo::Initialize(std::move(interface), cancellationToken);
}

void Startup::Clear() {
    Common::MvvmRepo::Clear();
    AppServices::Bind(nullptr);
    Application::Startup::Clear();
}

}  // namespace Larkspur::InterfaceAdapter
