#pragma once
// Bases of the controllers, which carry out what the interface asks for, and of the presenters, which make the view models.
#include "Application/Locators/AppServiceLocator.h"
#include "Common/MVVMBase/Presenter.h"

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
    Application::AppServiceLocator& Services() const { return *_services; }
    virtual void Initialize() = 0;

private:
    Application::AppServiceLocator* _services = nullptr;
};

class AppController : public Common::IController, public ServiceUser {};

template <class TViewModel>
class AppPresenter : public Common::Presenter<TViewModel>, public ServiceUser {};

}  // namespace Larkspur::InterfaceAdapter
