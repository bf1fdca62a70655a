/*
 * Turns vehicle products and the user's data into garage items. Fetch does it for the whole list,
 * and the purchase subscription for the one vehicle just bought; both use MapItem, so prices and
 * ownership are worked out the same way.
 */
#include "InterfaceAdapter/Wardrobe/ExclusiveGaragePresenter.h"

#include <cmath>

#include "Application/Shop/ShopService.h"
#include "Application/Shop/UserService.h"
#include "Engine/Text/Texts.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::ShopService;

namespace {

GarageItemView MapItem(const Core::UserData& user, Shared::ExclusiveGarageVehicles vehicle, const Core::ShopProduct& product) {
    GarageItemView view{.VehicleData = Common::MvvmRepo::GameDesignConfig().CosmeticConfig.GetExclusiveVehicleData(vehicle),
                        .ItemType = vehicle,
                        .Product = product.Item,
                        .IsPurchased = std::ranges::count(user.Cosmetics.OwnedExclusiveVehicles, vehicle) > 0,
                        .GemPrice = FormatForPlayer("{0:N0}", product.GemPrice),
                        .IsDiscountAvailable = product.DiscountPercent > 0};
    // Without a discount both discount texts stay empty, so IsDiscountAvailable must be checked
    // before they are shown.
    if (!view.IsDiscountAvailable) return view;
    view.DiscountPercentage = Format("{0}%", product.DiscountPercent);
    view.UndiscountedGemPrice = FormatForPlayer("{0:N0}", product.UndiscountedGemPrice());
    return view;
}

}  // namespace

void ExclusiveGaragePresenter::Initialize() {
    Service<ShopService>().onPurchaseSucceed.Subscribe(*this, [this](Core::ShopItems item) {
        const auto vehicle = ShopService::GetVehicle(item);
        // Purchases that bring no vehicle end here, and so do those nobody listens for, which
        // spares fetching the user.
        if (!vehicle || !onPurchaseSucceed.HasSubscribers()) return;
        // The lambda captures nothing on purpose: it is a temporary that dies with this statement,
        // while the coroutine may still be suspended. Its parameters live in the coroutine's frame
        // instead. `self` is a reference, so the presenter must outlive the fetch.
        [](ExclusiveGaragePresenter& self, Shared::ExclusiveGarageVehicles bought, Core::ShopItems item) -> Task<> {
            const auto user = co_await self.Service<Application::UserService>().FetchUserData();
            self.onPurchaseSucceed.Raise(MapItem(*user, bought, self.Service<ShopService>().GetProduct(item)));
        }(*this, *vehicle, item).Forget();
    });
}

Task<ExclusiveGarageViewModel> ExclusiveGaragePresenter::Fetch() {
    const auto user = co_await Service<Application::UserService>().FetchUserData();
    ExclusiveGarageViewModel model;
    for (const auto& [vehicle, product] : Service<ShopService>().GetVehicleProducts()) model.AvailableGarageItems.push_back(MapItem(*user, vehicle, product));
    co_return model;
}

}  // namespace Larkspur::InterfaceAdapter
