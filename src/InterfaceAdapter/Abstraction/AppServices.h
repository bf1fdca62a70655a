#pragma once
#include "Application/Locators/AppServiceLocator.h"

namespace Larkspur::InterfaceAdapter {

/// Reaches the application services from code that nobody hands them to, such as the makers of view models.
class AppServices {
public:
    static void Bind(std::shared_ptr<Application::AppServiceLocator> serviceLocator) { Services() = std::move(serviceLocator); }
    template <class TService>
    static TService* Get() { return Services()->Get<TService>(); }

private:
    static std::shared_ptr<Application::AppServiceLocator>& Services() {
        static std::shared_ptr<Application::AppServiceLocator> services;
        return services;
    }
};

}  // namespace Larkspur::InterfaceAdapter
