#include "Common/MVVMBase/MvvmRepo.h"

#include "Common/MVVMBase/Router.h"
#include "Common/Utilities/AsyncUtilities.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Common {

using namespace Engine;

namespace {

template <class T>
using ByType = std::vector<std::pair<std::type_index, T>>;

/// What the registry holds.
struct Registry {
    ByType<std::shared_ptr<IPresenter>> presenters;
    ByType<std::shared_ptr<IController>> controllers;
    ByType<Ref<IScreen>> screens;
    ByType<Ref<IModal>> modals;
    std::shared_ptr<const Core::GameDesignConfig> gameDesign;
    std::unique_ptr<ModalOrganizer> modalOrganizer;
    std::unique_ptr<Router> router;
} registry;

template <class T>
const T& FindByType(const ByType<T>& entries, std::type_index type, const char* kind) {
    const auto found = std::ranges::find(entries, type, &std::pair<std::type_index, T>::first);
    if (found == entries.end() || !found->second) throw std::out_of_range(Format("there is no {0} {1}", kind, type));
    return found->second;
}

/// A copy of a template, and the view that it must carry.
template <class Kind>
Task<Kind*> CopyView(ViewRow<Kind> row, CancellationToken cancellation) {
    const auto hide = [](SceneObject& copy) { Rectangle::Of(copy).isDrawn = false; };  // until it is initialized, or its art would be loaded
    const auto copy = co_await AsyncUtilities::InstantiateCopy(row.source, {}, cancellation, hide);
    auto* view = copy ? row.find(*copy) : nullptr;
    if (!view) throw std::logic_error(Format("the template \"{0}\" does not carry {1}", row.source.Name(), row.type));
    co_return view;
}

template <class TView>
void InitializeWithPanels(TView& view) {
    view.Initialize(false);
    for (auto* panel : view.Panels()) panel->Initialize(panel->InitialShown());
}

}  // namespace

std::shared_ptr<IPresenter> FindPresenter(std::type_index viewModelType) {
    const auto found = std::ranges::find(registry.presenters, viewModelType, [](const auto& entry) { return entry.first; });
    return found == registry.presenters.end() ? nullptr : found->second;
}

IPresenter& MvvmRepo::GetPresenter(std::type_index viewModelType) { return *FindByType(registry.presenters, viewModelType, "presenter of"); }
IController& MvvmRepo::GetController(std::type_index type) { return *FindByType(registry.controllers, type, "controller"); }
IScreen& MvvmRepo::GetScreen(std::type_index type) { return *FindByType(registry.screens, type, "screen"); }
IModal& MvvmRepo::GetModal(std::type_index type) { return *FindByType(registry.modals, type, "modal"); }
bool MvvmRepo::AnyModalShowing() { return registry.modalOrganizer && registry.modalOrganizer->AnyModalShowing(); }
View* MvvmRepo::TopView() {
    if (AnyModalShowing()) return registry.modalOrganizer->Top();
    return registry.router ? registry.router->Current() : nullptr;
}
const Core::GameDesignConfig& MvvmRepo::GameDesignConfig() { return *registry.gameDesign; }

void MvvmRepo::Clear() {
    for (const auto& [type, controller] : registry.controllers) controller->EndLife();
    for (const auto& [type, presenter] : registry.presenters) presenter->EndLife();
    registry = {};
}

Task<> MvvmRepo::UpdateViews(std::type_index viewModelType) {
    try {
        const auto presenter = FindPresenter(viewModelType);
        if (presenter) co_await presenter->UpdateData();
    } catch (const Cancelled&) {  // whoever asked goes on, unless it ends as well
    } catch (const std::exception& error) {
        LogError("[MvvmRepo] The views of {0} could not be refreshed: {1}", viewModelType, error);
    }
}

Task<Router*> MvvmRepo::Initialize(Config config, CancellationToken cancellationToken) {
    registry.gameDesign = config.GameDesign;
    const auto unit = 1 / static_cast<float>(config.ScreensDict.size() + config.ModalsDict.size() + 2);
    float current = 0;
    const auto report = [&](float step) {
        current += step;
        if (config.UpdateProgressAction) config.UpdateProgressAction(current);
    };
    report(0);
    for (const auto& presenter : config.PresenterDict) registry.presenters.emplace_back(presenter->ViewModelType(), presenter);
    for (const auto& controller : config.ControllerList) {
        const auto& object = *controller;
        registry.controllers.emplace_back(typeid(object), controller);
    }

    // All copies are under way at once, and taken over in the order of the tables.
    const auto layoutCopy = CopyView(config.MainLayout, cancellationToken);
    std::vector<Task<IScreen*>> screenCopies;
    for (const auto& row : config.ScreensDict) screenCopies.push_back(CopyView(row, cancellationToken));
    const auto overlayCopy = CopyView(config.ModalOverlay, cancellationToken);
    std::vector<Task<IModal*>> modalCopies;
    for (const auto& row : config.ModalsDict) modalCopies.push_back(CopyView(row, cancellationToken));

    auto& layout = *co_await layoutCopy;
    layout.Initialize(false);
    report(unit);
    for (std::size_t index = 0; index < screenCopies.size(); ++index) {
        auto& screen = *co_await screenCopies[index];
        screen.InternalSetLayout(layout);
        registry.screens.emplace_back(config.ScreensDict[index].type, screen);
        InitializeWithPanels(screen);
        report(unit);
    }
    auto& overlay = *co_await overlayCopy;
    overlay.Initialize(false);
    report(unit);
    std::vector<IModal*> modals;
    for (std::size_t index = 0; index < modalCopies.size(); ++index) {
        auto& modal = *co_await modalCopies[index];
        modal.InternalSetLayout(layout);
        registry.modals.emplace_back(config.ModalsDict[index].type, modal);
        InitializeWithPanels(modal);
        modals.push_back(&modal);
        report(unit);
    }

    registry.modalOrganizer = std::make_unique<ModalOrganizer>(overlay, modals, config.InitialModalSortingOrder);
    registry.router = std::make_unique<Router>(GetScreen(config.DefaultScreenType));
    layout.SetRouter(*registry.router);
    for (const auto& [type, screen] : registry.screens) screen->SetRouter(*registry.router);
    for (auto* modal : modals) modal->SetRouter(*registry.router);
    co_return registry.router.get();
}

}  // namespace Larkspur::Common
