#pragma once
#include "Application/Locators/InfrastructureLocator.h"
#include "Core/GameDesign/GameDesignConfig.h"
#include "Persistence/Locators/RepositoryLocator.h"

namespace Larkspur::Application {

class AppServiceLocator;

/// Base of every application service. Its constructor does nothing; it takes its collaborators in OnInitialize, when all services are there.
class AppService : public Shared::IService {
public:
    /// Called once at the start, for all services before the first of them is initialized.
    void Bind(AppServiceLocator& services, Persistence::RepositoryLocator& repositories, InfrastructureLocator& infrastructures,
              const Core::GameDesignConfig& gameDesignConfig) {
        _services = &services;
        _repositories = &repositories;
        _infrastructures = &infrastructures;
        _gameDesignConfig = &gameDesignConfig;
    }
    void Initialize() { OnInitialize(); }

protected:
    virtual void OnInitialize() = 0;

    AppServiceLocator& Services() const { return *_services; }
    Persistence::RepositoryLocator& Repositories() const { return *_repositories; }
    InfrastructureLocator& Infrastructures() const { return *_infrastructures; }
    const Core::GameDesignConfig& GameDesignConfig() const { return *_gameDesignConfig; }

private:
    AppServiceLocator* _services = nullptr;
    Persistence::RepositoryLocator* _repositories = nullptr;
    InfrastructureLocator* _infrastructures = nullptr;
    const Core::GameDesignConfig* _gameDesignConfig = nullptr;
};

}  // namespace Larkspur::Application
