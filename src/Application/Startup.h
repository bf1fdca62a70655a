#pragma once
// The middle of the start-up chain: starts the adapters of the outside services, loads the player's records and brings up the services.
#include "Application/Locators/AppServiceLocator.h"
#include "Engine/Basics/Event.h"

namespace Larkspur::Application {

class Startup {
public:
    /// From 0 to 1, after each adapter that the start waits for.
    static Engine::Event<float> onProgressChange;

    /// Before Run. The adapter lives as long as the process.
    template <class TPort>
    static void RegisterInfrastructure(std::shared_ptr<Core::IInfrastructure> infrastructure) {
        Infrastructures().RegisterAs<TPort>(infrastructure);
        Remember(*infrastructure);
    }

    /// An adapter that fails or takes too long is left behind; anything else that fails ends the start.
    static Engine::Task<std::shared_ptr<AppServiceLocator>> Run(std::shared_ptr<const Core::GameDesignConfig> gameDesignConfig,
                                                                std::vector<std::shared_ptr<AppService>> services = MakeServices());
    /// Ends services, repositories and adapters, in this order.
    static void Clear();

    /// Every service of the game, in the order in which they are initialized.
    static std::vector<std::shared_ptr<AppService>> MakeServices();

private:
    static InfrastructureLocator& Infrastructures();
    static void Remember(const Core::IInfrastructure& infrastructure);
    static Engine::Task<> InitializeInfrastructures();
    static Engine::Task<> InitializeInfrastructure(Core::IInfrastructure& infrastructure);
};

}  // namespace Larkspur::Application
