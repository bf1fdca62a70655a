/*
 * Builds the shop's model and the free box's countdown, and passes purchase news on to the screen.
 * Offers come from ShopService, the other groups from the game design config, and both go through
 * the same filter and mapping. Initialize ties the service's events to the presenter's own.
 */
#include "InterfaceAdapter/Shop/ShopPresenter.h"

#include "Application/Shop/ShopService.h"
#include "Application/Shop/UserService.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::ShopService;
using Core::ProductCategory;

namespace {

// This pair lets ShownOf take collections of products as well as of pointers to them. A pointer
// must not be null, as it is dereferenced unchecked.
const Core::ShopProduct& ProductOf(const Core::ShopProduct& product) { return product; }
const Core::ShopProduct& ProductOf(const Core::ShopProduct* product) { return *product; }

template <class TProducts>
std::vector<ViewProduct> ShownOf(const TProducts& products) {
    std::vector<ViewProduct> shown;
    for (const auto& product : products) {
        // Hidden products are dropped before mapping; the rest keep their order.
        if (ProductOf(product).IsShowOnShop) shown.push_back(MapProduct(ProductOf(product)));
    }
    return shown;
}

}  // namespace

void ShopPresenter::Initialize() {
    auto& shop = Service<ShopService>();
    Relay(shop.onAnyPurchaseFailed, onAnyPurchaseFailed);
    RelayPurchases(shop, *this, onPurchaseSucceed);
}

Task<ShopViewModel> ShopPresenter::Fetch() {
    const auto offers = co_await Service<ShopService>().GetAvailableOffers();
    const auto user = co_await Service<Application::UserService>().FetchUserData();
    const auto& products = Common::MvvmRepo::GameDesignConfig().ShopConfig;
    // Availability means not owned yet, so both flags turn the user's own round.
    co_return ShopViewModel{.OfferProducts = ShownOf(offers),
                            .NonConsumablesProducts = ShownOf(products.GetProducts(ProductCategory::NonConsumable)),
                            .GemProducts = ShownOf(products.GetProducts(ProductCategory::Gems)),
                            .CoinProducts = ShownOf(products.GetProducts(ProductCategory::Coins)),
                            .LootBoxProducts = ShownOf(products.GetProducts(ProductCategory::LootBoxes)),
                            .IsVipPassAvailable = !user->Resources.VipPass,
                            .IsNoAdsAvailable = !user->Resources.RemoveAds};
}

Task<ViewFreeBox> ShopPresenter::GetFreeBoxData() {
    const auto remaining = co_await Service<ShopService>().GetFreeBoxReadyTime();
    // The last fraction of a second counts as ready, so the text never reads 00:00:00.
    if (remaining.TotalSeconds() < 1) co_return ViewFreeBox{.IsReady = true};
    // Total hours are used so that whole days are not lost: 90061 seconds, a day and 1:01:01, give
    // "25:01:01".
    co_return ViewFreeBox{
        .RemainTimeString = Format("{0:00}:{1:00}:{2:00}", static_cast<int>(remaining.TotalHours()), remaining.Minutes(), remaining.Seconds())};
}

}  // namespace Larkspur::InterfaceAdapter
