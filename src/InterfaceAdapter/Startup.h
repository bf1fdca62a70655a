#pragma once
// Joins the services to the interface: runs the application's start-up, makes controllers and presenters, and builds every screen.
#include "Application/Locators/AppServiceLocator.h"
#include "Common/MVVMBase/MvvmRepo.h"
#include "Common/MVVMBase/Router.h"

namespace Larkspur::InterfaceAdapter {

class Startup {
public:
    /// The whole start from 0 to 1: services up to 0.7, then the interface.
    static Engine::Event<float> onProgressChange;

    /// `interface` says which screens and modals there are.
    static Engine::Task<Common::Router*> Run(Common::MvvmRepo::Config interface, std::shared_ptr<const Core::GameDesignConfig> gameDesignConfig,
                                             Engine::CancellationToken cancellationToken);
    /// The second half, for services that run already.
    static Engine::Task<Common::Router*> BuildInterface(Common::MvvmRepo::Config interface, std::shared_ptr<Application::AppServiceLocator> services,
                                                        std::shared_ptr<const Core::GameDesignConfig> gameDesignConfig,
                                                        Engine::CancellationToken cancellationToken);
    /// Ends controllers and presenters, then all that they use. Screens must have ended before.
    static void Clear();
};

}  // namespace Larkspur::InterfaceAdapter
