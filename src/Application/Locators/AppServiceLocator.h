#pragma once
#include "Application/Abstraction/AppService.h"

namespace Larkspur::Application {

/// The application services, each under its own class.
class AppServiceLocator : public Shared::ServiceLocator {
public:
    /// Binds and registers every service, then initializes them in the same order.
    void InternalRegisterAll(const std::vector<std::shared_ptr<AppService>>& appServices, Persistence::RepositoryLocator& repositoryLocator,
                             InfrastructureLocator& infrastructureLocator, const Core::GameDesignConfig& gameDesignConfig) {
        for (const auto& service : appServices) {
            service->Bind(*this, repositoryLocator, infrastructureLocator, gameDesignConfig);
            Register(service);
        }
        for (const auto& service : appServices) service->Initialize();
    }
};

}  // namespace Larkspur::Application
