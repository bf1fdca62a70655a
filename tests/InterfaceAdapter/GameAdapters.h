/*
 * Builds the real presenters and controllers on top of the application services, with an empty
 * layout and an empty screen to satisfy the interface. Start has to come first, because
 * Controller, Presenter and Fetch look everything up in the MvvmRepo that it fills. From then on
 * each watcher writes the name of its view model into one shared string whenever a presenter sends
 * a model, and TakeRefreshed hands that string out and empties it.
 */
#pragma once
// The game up to its presenters and controllers, without a screen: in place of screens, one watcher for each view model.
//
//   GameAdapters game;
//   game.Start();                                                    // as GameServices
//   game.Await(game.Controller<UserController>().Equip(...));
//   EXPECT_EQ(game.TakeRefreshed(), "Layout Home ");                 // the views that were asked to fetch anew
//   game.Fetch<LayoutViewModel>().CoinAmount
#include "Engine/ComponentList.h"
#include "InterfaceAdapter/Challenge/EndlessLeaderboardViewModel.h"
#include "InterfaceAdapter/Home/HomeViewModel.h"
#include "InterfaceAdapter/Home/LayoutViewModel.h"
#include "InterfaceAdapter/Map/MapViewModel.h"
#include "InterfaceAdapter/Rewards/VipViewModel.h"
#include "InterfaceAdapter/Run/DeliveryViewModel.h"
#include "InterfaceAdapter/Run/GameplayViewModel.h"
#include "InterfaceAdapter/Settings/SettingsViewModel.h"
#include "InterfaceAdapter/Shop/ShopViewModel.h"
#include "InterfaceAdapter/Startup.h"
#include "InterfaceAdapter/Wardrobe/ExclusiveGarageViewModel.h"
#include "InterfaceAdapter/Wardrobe/UpgradeViewModel.h"
#include "tests/Application/GameServices.h"

namespace Larkspur::InterfaceAdapter {

struct EmptyLayout : Common::ILayout {
    DESCRIBE_DERIVED(EmptyLayout, Common::ILayout)
    void ToggleInteraction(bool) override {}
};
struct EmptyScreen : Common::Screen {
    DESCRIBE_DERIVED(EmptyScreen, Common::Screen)
};

class GameAdapters : public Application::GameServices {
public:
    // The body of a destructor runs before the members and the base go, so the watchers and the
    // services still exist while the interface is cleared.
    ~GameAdapters() { Startup::Clear(); }

    void Start() {
        GameServices::Start();
        Engine::RegisterComponentTypes(Engine::ComponentTypes::Get());
        // The templates below name these components in their JSON, so their types are added first.
        Engine::ComponentTypes::Get().Add<EmptyLayout, EmptyScreen, Common::ModalOverlay>();
        Common::MvvmRepo::Config interface;
        interface.MainLayout = Common::Row<EmptyLayout>(Made(R"({ "EmptyLayout": {} })"));
        interface.DefaultScreenType = typeid(EmptyScreen);
        interface.ScreensDict = {Common::Row<EmptyScreen>(Made(R"({ "EmptyScreen": {} })"))};
        interface.ModalOverlay = Common::Row<Common::ModalOverlay>(
            Made(R"({ "Canvas": {}, "CanvasGroup": {}, "Button": {}, "ModalOverlay": { "button": "@", "canvasGroup": "@" } })"));
        Await(Startup::BuildInterface(interface, _services, _gameDesign, {}));
        // Calls Listen on every watcher of the tuple. This has to follow BuildInterface, since the
        // watchers ask the MvvmRepo for their presenters.
        std::apply([](auto&... watcher) { (watcher.Listen(), ...); }, _watchers);
        // Drops whatever arrived while the game was set up, so that a test sees only what it
        // causes itself.
        refreshed.clear();
    }

    template <class TController>
    TController& Controller() const { return *Common::MvvmRepo::GetController<TController>(); }
    template <class TPresenter>
    TPresenter& Presenter() const {
        // Presenters are filed under the type of their view model. The null pointer is never read:
        // converting it to the base Presenter<TViewModel> lets the compiler deduce which view
        // model a TPresenter serves.
        const auto viewModel = []<class TViewModel>(const Common::Presenter<TViewModel>*) -> std::type_index { return typeid(TViewModel); };
        // A cast to a reference throws std::bad_cast if another presenter is filed under that view
        // model.
        return dynamic_cast<TPresenter&>(Common::MvvmRepo::GetPresenter(viewModel(static_cast<TPresenter*>(nullptr))));
    }
    // Waits until the presenter has finished and returns the model by value, so a test holds a
    // snapshot and has to fetch again after a change.
    template <class TViewModel>
    TViewModel Fetch() { return Await(dynamic_cast<Common::Presenter<TViewModel>&>(Common::MvvmRepo::GetPresenter(typeid(TViewModel))).Fetch()); }

    /// Those since the last call, in their order.
    std::string TakeRefreshed() { return std::exchange(refreshed, {}); }

private:
    // Stands where a screen would: it takes the model, ignores what is in it and notes only that
    // it came.
    template <class TViewModel>
    struct Watcher : Common::IModelListener<TViewModel>, Engine::Lifetime {
        void Listen() { dynamic_cast<Common::Presenter<TViewModel>&>(Common::MvvmRepo::GetPresenter(typeid(TViewModel))).AddListener(*this); }
        bool IsListening() const override { return true; }
        void Receive(TViewModel) override {
            const auto name = Engine::ShortTypeName(typeid(TViewModel));
            // "HomeViewModel" becomes "Home "; a name without "ViewModel" would stay whole, as
            // find then returns npos.
            refreshed += name.substr(0, name.find("ViewModel")) + " ";
        }
    };
    static Engine::Asset<Engine::Template> Made(const std::string& text) {
        return Engine::Asset<Engine::Template>(std::make_shared<Engine::Template>("tests/stage", Engine::ParseJson(text, "stage")));
    }

    // Static because a nested Watcher has no pointer to its GameAdapters. All instances in the
    // process share it, which is one more reason for Start to clear it.
    static inline std::string refreshed;
    // A view model without a watcher here never shows up in TakeRefreshed, so a new one has to be
    // added for tests to notice its refreshes.
    std::tuple<Watcher<HomeViewModel>, Watcher<SettingsViewModel>, Watcher<LayoutViewModel>, Watcher<ShopViewModel>, Watcher<VipViewModel>,
               Watcher<DeliveryViewModel>, Watcher<EndlessLeaderboardViewModel>, Watcher<GameplayViewModel>, Watcher<AchievementGalleryViewModel>,
               Watcher<UpgradeViewModel>, Watcher<ExclusiveGarageViewModel>, Watcher<MapViewModel>>
        _watchers;
};

}  // namespace Larkspur::InterfaceAdapter
