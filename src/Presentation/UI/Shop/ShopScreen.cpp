/*
 * Shares the model's products out among the shop's tabs, opens the tab asked for and turns taps on
 * tiles into purchases. UpdateView fills the tabs from Model, while ShowTab only decides which one
 * is open. A tap travels from tile to tab to the handler set in OnInitialize, and
 * HandlePurchaseProduct then calls Buy.
 */
#include "Presentation/UI/Shop/ShopScreen.h"

#include "Engine/Basics/Busy.h"
#include "InterfaceAdapter/Outside/CrashlyticsController.h"
#include "Presentation/UI/Shop/Purchasing.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Core::ProductCategory;
namespace ShopEvents = Core::AnalyticsConstants::ShopScreen;

void ShopScreen::OnInitialize() {
    for (const auto& tab : tabs) {
        tab->button->onClick.Subscribe(*this, [this, category = tab->category] {
            GetController<AnalyticsController>()->NewDesignEvent(ShopEvents::TabPress(category));
            ShowTab(category);
        });
        tab->onPurchase.Subscribe(*this, [this](const ViewProduct& product) {
            if (!_isBuying) HandlePurchaseProduct(product).Forget();
        });
    }
}

void ShopScreen::SetConfig(std::optional<ShopScreenConfig> config) {
    ConfigurableScreenOf::SetConfig(config);
    // If the screen is not shown yet, OnShow opens the tab from Config later.
    if (config && IsShown()) ShowTab(config->Category);
}

void ShopScreen::OnShow() {
    GetController<CrashlyticsController>()->LogScreen("Shop");
    GetController<AnalyticsController>()->NewDesignEvent(ShopEvents::ShowScreen());
    ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton, .Title = "title_shop"});
    ShowTab(Config.value_or(ShopScreenConfig()).Category);
}

void ShopScreen::UpdateView() {
    // A copy, since non-consumables are added to it and Model must stay as it is.
    auto offers = Model.OfferProducts;
    for (const auto& product : Model.NonConsumablesProducts) {
        if (product.ShopItem != Core::ShopItems::NoAds && (product.ShopItem != Core::ShopItems::VipPass || Model.IsVipPassAvailable)) offers.push_back(product);
    }
    for (const auto& tab : tabs) {
        // A tab that is not for gems, coins or loot boxes gets the offers and non-consumables
        // together.
        const auto& products = tab->category == ProductCategory::Gems    ? Model.GemProducts
                               : tab->category == ProductCategory::Coins ? Model.CoinProducts
                               : tab->category == ProductCategory::LootBoxes ? Model.LootBoxProducts
                                                                             : offers;
        tab->UpdateUI(products);
        for (const auto& tile : tab->Tiles()) {
            // Comes after UpdateUI, which may have replaced the tiles. A new free box waits for
            // this function before it first asks.
            if (auto* freeBox = dynamic_cast<FreeBoxShopItemDisplay*>(tile.Get())) {
                freeBox->OnFreeBoxDataRequested = [this] { return GetPresenter<ShopPresenter>()->GetFreeBoxData(); };
            }
        }
    }
}

void ShopScreen::ShowTab(ProductCategory category) {
    // Without this test a category that no tab has would close them all.
    const bool hasTab = std::ranges::find(tabs, category, [](const auto& tab) { return tab->category; }) != tabs.end();
    for (const auto& tab : tabs) tab->SetOpen(tab->category == (hasTab ? category : ProductCategory::Offers));
}

// Taken by value: the coroutine can outlive the event, and the tile that holds the original may be
// destroyed during the purchase.
Task<> ShopScreen::HandlePurchaseProduct(ViewProduct product) {
    const Busy busy(_isBuying);
    co_await Buy(product.ShopItem, [](Core::ShopItems wanted) {
        // Works from the id passed in, not from product, because Buy also reports the gem pack it
        // offers.
        const auto name = MapProduct(GameDesignConfig().ShopConfig.GetProduct(wanted)).Description();
        GetController<AnalyticsController>()->NewDesignEvent(ShopEvents::ItemButtonPress(name));
    });
}

}  // namespace Larkspur::Presentation::UI
