#pragma once
// Bases of the controllers, which carry out what the interface asks for, and of the presenters, which make the view models.
#include "Application/Locators/AppServiceLocator.h"
#include "Common/MVVMBase/MvvmRepo.h"

namespace Larkspur::InterfaceAdapter {

/// What both have: the services, and a first call when these are there.
class ServiceUser {
public:
    virtual ~ServiceUser() = default;
    void InternalBindDependencies(Application::AppServiceLocator& serviceLocator) {
        _services = &serviceLocator;
        Initialize();
    }

protected:
    template <class TService>
    TService& Service() const {
        auto* service = _services->Get<TService>();
        if (!service) throw std::logic_error("there is no " + Engine::ShortTypeName(typeid(TService)));
        return *service;
    }
    /// For whoever listens to services.
    virtual void Initialize() {}

private:
    Application::AppServiceLocator* _services = nullptr;
};

class AppController : public Common::IController, public ServiceUser {
protected:
    /// One after the other: `co_await UpdateViews<LayoutViewModel, HomeViewModel>();`
    template <class... TViewModel>
    static Engine::Task<> UpdateViews() { (co_await Common::MvvmRepo::UpdateViews<TViewModel>(), ...); }
};

template <class TViewModel>
class AppPresenter : public Common::Presenter<TViewModel>, public ServiceUser {
protected:
    /// Passes a service's event on as an event of this presenter.
    template <class... Args>
    void Relay(Engine::Event<Args...>& from, Engine::Event<Args...>& to) {
        from.Subscribe(*this, [&to](Args... args) { to.Raise(args...); });
    }
};

}  // namespace Larkspur::InterfaceAdapter
