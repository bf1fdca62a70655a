/*
 * Runs the bar above the menu's screens. Its buttons are subscribed once and read Config at the
 * moment of a tap, so the same handlers serve whichever screen configured the bar last.
 * OnConfigUpdate sets which parts are visible, and UpdateView fills in the balances. LiftBalances
 * runs late in each frame and raises the balances to the level of a dialog that deals in them.
 */
#include "Presentation/UI/MainLayout.h"

#include "Common/MVVMBase/Router.h"
#include "InterfaceAdapter/Home/LayoutPresenter.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Settings/SettingsScreen.h"
#include "Presentation/UI/Shop/ShopScreen.h"

namespace Larkspur::Presentation::UI {
namespace {

// Returns one of its arguments by reference. The usual event is often a temporary, so the result
// must be used within the same expression, as the calls to GoToShop do.
const Core::AnalyticsConstants::EventPath& Or(const Core::AnalyticsConstants::EventPath& event, const Core::AnalyticsConstants::EventPath& usual) { return event.empty() ? usual : event; }

}  // namespace

namespace Events = Core::AnalyticsConstants;

void MainLayout::OnInitialize() {
    _analyticsController = GetController<InterfaceAdapter::AnalyticsController>();
    gemButton->onClick.Subscribe(*this, [this] { GoToShop(Core::ProductCategory::Gems, Or(Config.GemIndicatorAnalytics, Events::MainMenu::GemIndicatorPress())); });
    coinButton->onClick.Subscribe(*this, [this] { GoToShop(Core::ProductCategory::Coins, Or(Config.CoinIndicatorAnalytics, Events::MainMenu::CoinIndicatorPress())); });
    homeButton->onClick.Subscribe(*this, [this] {
        if (!Config.HomeButtonAnalytics.empty()) _analyticsController->NewDesignEvent(Config.HomeButtonAnalytics);
        // Raised before the change of state, so that listeners run while the old screen is still
        // current.
        onHomeButtonClicked.Raise();
        Router().ChangeState<HomeScreen>();
        homeButtonTutorialHand->SetActive(false);
    });
    settingButton->onClick.Subscribe(*this, [this] {
        _analyticsController->NewDesignEvent(Events::MainMenu::SettingsButtonPress());
        Router().ChangeState<SettingsScreen>();
    });
    backButton->onClick.Subscribe(*this, [this] {
        // Works on a copy, because the action may bring a screen that replaces Config, and with it
        // the function being run. Without an action the tap does nothing.
        if (const auto goBack = Config.OnBackButtonClicked) goBack();
    });
    homeButtonTutorialHand->SetActive(false);
    auto& presenter = *GetPresenter<InterfaceAdapter::LayoutPresenter>();
    presenter.onReminder.Subscribe(*this, [this, &presenter](const Core::NotificationMetadata& reminder) {
        // Only the key is copied, as the reminder is a reference that need not outlast this call.
        // The text is looked up whenever the strip asks for it.
        notices->Add(reminder.Key, [&presenter, key = reminder.Key] { return presenter.GetReminderText(key); });
    });
}

void MainLayout::GoToShop(Core::ProductCategory tab, const Events::EventPath& event) {
    _analyticsController->NewDesignEvent(event);
    Router().ChangeState<ShopScreen>(ShopScreenConfig{tab});
}

/// They stay up until the dialog has gone, or they would darken while the dim fades.
void MainLayout::LiftBalances() {
    // Lets go only once the dialog's object is inactive, not as soon as it stops being the top
    // view.
    if (_lifter && !_lifter->Object().IsActive()) _lifter = {};
    if (const auto* top = Common::MvvmRepo::TopView(); top && top->Object().GetComponent<ShowsBalances>()) {
        const Engine::Ref canvas(top->Object().GetComponent<Engine::Canvas>());
        // A higher dialog takes over, a lower one does not: with 20 held, a canvas at 30 replaces
        // it and one at 10 changes nothing.
        if (!_lifter || canvas->sortingOrder > _lifter->sortingOrder) _lifter = canvas;
    }
    balances->overridesSorting = bool(_lifter);
    if (_lifter) balances->sortingOrder = _lifter->sortingOrder;
    // Lifted balances take no taps, or the player could leave for the shop from above an open
    // dialog.
    balances->Object().GetComponent<Engine::CanvasGroup>()->interactable = !_lifter;
}

void MainLayout::OnConfigUpdate() {
    settingButton->Object().SetActive(Config.ButtonSetup == ButtonSetup::Setting);
    homeButton->Object().SetActive(Config.ButtonSetup == ButtonSetup::DisplayHomeButton);
    backButton->Object().SetActive(Config.ButtonSetup == ButtonSetup::DisplayBackButton);
    gemButton->Object().SetActive(Config.IsCurrenciesEnabled);
    coinButton->Object().SetActive(Config.IsCurrenciesEnabled);
    // The parent is switched, so that the tag around the text disappears with it.
    title->Object().Parent()->SetActive(!Config.Title.empty());
    if (!Config.Title.empty()) title->SetTerm(Config.Title);
}

void MainLayout::UpdateView() {
    gems->Show(Model.Gems);
    coins->Show(Model.Coins);
}

// The layout must be a MainLayout: the cast to a reference throws std::bad_cast for any other
// kind.
void ShowMainLayout(Common::ILayout& layout, MainLayoutConfig config) { dynamic_cast<MainLayout&>(layout).Show(std::move(config)).Forget(); }

}  // namespace Larkspur::Presentation::UI
