#pragma once
// The registry of the interface: every presenter, controller, screen and modal of the game, by type, for the whole process.
// Initialize makes copies of all templates at the start; afterwards views and controllers find each other here.
#include "Common/MVVMBase/ModalOrganizer.h"

namespace Larkspur::Common {

class Router;

class MvvmRepo {
public:
    using Templates = std::vector<std::pair<std::type_index, Engine::Asset<Engine::Template>>>;  // in the order of their creation

    struct Config {
        Engine::Asset<Engine::Template> MainLayout;
        std::type_index DefaultScreenType = typeid(void);
        Templates ScreensDict, ModalsDict;
        std::vector<std::shared_ptr<IPresenter>> PresenterDict;
        std::vector<std::shared_ptr<IController>> ControllerList;
        int InitialModalSortingOrder = 4;
        Engine::Asset<Engine::Template> ModalOverlay;
        std::function<void(float)> UpdateProgressAction;  // from 0 to 1
        std::shared_ptr<const Core::GameDesignConfig> GameDesign;
    };
    /// The router lives as long as the registry.
    static Engine::Task<Router*> Initialize(Config config, Engine::CancellationToken cancellationToken);
    /// Forgets everything; for the end of the game, before its scenes go.
    static void Clear();

    // ---- Each throws std::out_of_range for a type that is not registered.
    static IPresenter& GetPresenter(std::type_index viewModelType);
    static IController& GetController(std::type_index type);
    static IScreen& GetScreen(std::type_index type);
    static IModal& GetModal(std::type_index type);
    template <class TController>
    static TController* GetController() { return dynamic_cast<TController*>(&GetController(typeid(TController))); }
    template <class TScreen>
    static TScreen* GetScreen() { return dynamic_cast<TScreen*>(&GetScreen(typeid(TScreen))); }
    template <class TModal>
    static TModal* GetModal() { return dynamic_cast<TModal*>(&GetModal(typeid(TModal))); }

    /// The shown view of this view model fetches it anew.
    template <class TViewModel>
    static Engine::Task<> UpdateViews() { return GetPresenter(typeid(TViewModel)).UpdateData(); }

    static bool AnyModalShowing();
    static const Core::GameDesignConfig& GameDesignConfig();
};

}  // namespace Larkspur::Common
