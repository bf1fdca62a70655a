#include "Presentation/UI/MainLayout.h"

#include "Common/MVVMBase/Router.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Settings/SettingsScreen.h"
#include "Presentation/UI/Shop/ShopScreen.h"

namespace Larkspur::Presentation::UI {

void MainLayout::OnInitialize() {
    gemButton->onClick.Subscribe(*this, [this] { GoToShop(Core::ProductCategory::Gems); });
    coinButton->onClick.Subscribe(*this, [this] { GoToShop(Core::ProductCategory::Coins); });
    homeButton->onClick.Subscribe(*this, [this] {
        onHomeButtonClicked.Raise();
        Router().ChangeState<HomeScreen>();
        homeButtonTutorialHand->SetActive(false);
    });
    settingButton->onClick.Subscribe(*this, [this] { Router().ChangeState<SettingsScreen>(); });
    backButton->onClick.Subscribe(*this, [this] {
        if (const auto goBack = Config.OnBackButtonClicked) goBack();
    });
    homeButtonTutorialHand->SetActive(false);
}

void MainLayout::GoToShop(Core::ProductCategory tab) { Router().ChangeState<ShopScreen>(ShopScreenConfig{tab}); }

void MainLayout::OnConfigUpdate() {
    settingButton->Object().SetActive(Config.ButtonSetup == ButtonSetup::Setting);
    homeButton->Object().SetActive(Config.ButtonSetup == ButtonSetup::DisplayHomeButton);
    backButton->Object().SetActive(Config.ButtonSetup == ButtonSetup::DisplayBackButton);
    gemButton->Object().SetActive(Config.IsCurrenciesEnabled);
    coinButton->Object().SetActive(Config.IsCurrenciesEnabled);
    title->Object().Parent()->SetActive(!Config.Title.empty());
    if (!Config.Title.empty()) title->SetTerm(Config.Title);
}

void MainLayout::UpdateView() {
    gemLabel->SetText(Model.GemAmount);
    coinLabel->SetText(Model.CoinAmount);
}

void ShowMainLayout(Common::ILayout& layout, MainLayoutConfig config) { dynamic_cast<MainLayout&>(layout).Show(std::move(config)).Forget(); }

}  // namespace Larkspur::Presentation::UI
