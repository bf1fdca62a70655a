#pragma once
// The bar above the menu's screens: the balances, which lead to the shop, and one button at the left. Each screen says what it wants of it
// whenever it comes:
//
//   ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton, .Title = "title_shop"});
#include "Common/MVVMBase/Screen.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Home/LayoutViewModel.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "Presentation/UI/Components/BalanceCounter.h"
#include "Presentation/UI/Outside/NoticeStrip.h"

namespace Larkspur::Presentation::UI {

/// The button at the left.
DEFINE_ENUM(ButtonSetup, Setting = 0, DisplayHomeButton = 1, DisplayBackButton = 2)

struct MainLayoutConfig {
    UI::ButtonSetup ButtonSetup = UI::ButtonSetup::Setting;
    std::string Title;  // the term of the screen's name; without one there is no tag
    std::function<void()> OnBackButtonClicked;
    bool IsCurrenciesEnabled = true;
    // The events of taps. Without one, the home button sends none, and the balances those of the main menu.
    Core::AnalyticsConstants::EventPath HomeButtonAnalytics, CoinIndicatorAnalytics, GemIndicatorAnalytics;
};

/// On a dialog that takes or gives coins and gems: while it lies on top, so do the balances.
class ShowsBalances : public Engine::Component {
public:
    DESCRIBE(ShowsBalances)
};

class MainLayout : public Common::Layout<InterfaceAdapter::LayoutViewModel, MainLayoutConfig> {
public:
    Engine::Event<> onHomeButtonClicked;  // before the screen changes

    Engine::Ref<BalanceCounter> gems, coins;
    Engine::Ref<Engine::Button> gemButton, coinButton, settingButton, homeButton, backButton;
    Engine::Ref<Engine::SceneObject> homeButtonTutorialHand;
    Engine::Ref<Engine::CanvasGroup> group;
    Engine::Ref<Engine::Canvas> balances;
    Engine::Ref<Engine::Text> title;  // on its tag
    Engine::Ref<NoticeStrip> notices;
    DESCRIBE_DERIVED(MainLayout, View, gems, coins, gemButton, coinButton, settingButton, homeButton, backButton, homeButtonTutorialHand, group, balances, title, notices)

    /// For tutorials: what to tap, and the hand that points at it.
    Engine::Button& HomeButton() const { return *homeButton; }
    Engine::SceneObject& GetPokeyHand() const { return *homeButtonTutorialHand; }
    void ToggleInteraction(bool value) override { group->interactable = value; }
    bool GoBack() override { return backButton->Tap() || homeButton->Tap(); }

    void OnLateUpdate() override { LiftBalances(); }

protected:
    void OnInitialize() override;
    void OnConfigUpdate() override;
    void UpdateView() override;

private:
    void GoToShop(Core::ProductCategory tab, const Core::AnalyticsConstants::EventPath& event);
    void LiftBalances();

    InterfaceAdapter::AnalyticsController* _analyticsController = nullptr;
    Engine::Ref<Engine::Canvas> _lifter;  // the dialog above whose dim they lie
};

/// Gives the bar what a screen wants of it, and shows it.
void ShowMainLayout(Common::ILayout& layout, MainLayoutConfig config);

}  // namespace Larkspur::Presentation::UI
