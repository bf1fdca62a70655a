#pragma once
// The registry of the interface: every presenter, controller, screen and modal of the game, by type, for the whole process.
// Initialize makes copies of all templates at the start; afterwards views and controllers find each other here.
#include "Common/MVVMBase/ModalOrganizer.h"
#include "Engine/Scenes/ComponentTypes.h"

namespace Larkspur::Common {

class Router;

/// One of the game's views and its template. `Kind` is what the frame sees in it: IScreen, IModal, ILayout or ModalOverlay.
template <class Kind>
struct ViewRow {
    std::type_index type = typeid(void);
    Engine::Asset<Engine::Template> source;
    Kind* (*find)(const Engine::SceneObject& copy) = nullptr;  // none when the template carries another view
    void (*registerType)(Engine::ComponentTypes& types) = nullptr;
};

/// Row<HomeScreen>("screens/home") is all that the frame must be told of a view.
template <class TView>
struct Row {
    Engine::Asset<Engine::Template> source;

    template <class Kind>
        requires std::is_base_of_v<Kind, TView>
    operator ViewRow<Kind>() const {
        return {typeid(TView), source, [](const Engine::SceneObject& copy) -> Kind* { return copy.GetComponent<TView>(); },
                [](Engine::ComponentTypes& types) { types.Add<TView>(); }};
    }
};

class MvvmRepo {
public:
    struct Config {
        ViewRow<ILayout> MainLayout;
        std::type_index DefaultScreenType = typeid(void);
        std::vector<ViewRow<IScreen>> ScreensDict;  // in the order of their creation
        std::vector<ViewRow<IModal>> ModalsDict;
        std::vector<std::shared_ptr<IPresenter>> PresenterDict;
        std::vector<std::shared_ptr<IController>> ControllerList;
        int InitialModalSortingOrder = 4;
        ViewRow<Common::ModalOverlay> ModalOverlay;
        std::function<void(float)> UpdateProgressAction;  // from 0 to 1
        std::shared_ptr<const Core::GameDesignConfig> GameDesign;
    };
    /// The router lives as long as the registry.
    static Engine::Task<Router*> Initialize(Config config, Engine::CancellationToken cancellationToken);
    /// Ends controllers and presenters and forgets everything; for the end of the game, when its scenes have gone.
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

    /// The shown views of this view model fetch it anew. Ends well also when that fails: what has been done stays done.
    template <class TViewModel>
    static Engine::Task<> UpdateViews() { return UpdateViews(typeid(TViewModel)); }
    static Engine::Task<> UpdateViews(std::type_index viewModelType);

    static bool AnyModalShowing();
    /// The dialog on top, else the current screen; none while there is neither.
    static View* TopView();
    static const Core::GameDesignConfig& GameDesignConfig();
};

}  // namespace Larkspur::Common
