/*
 * Runs purchases through ShopService and rebuilds the views that a purchase can change. Two flags
 * guard the way in: one for a purchase under way, one for the short rest after a success.
 * ShopService's success event is raised again here for this controller's own subscribers.
 */
#include "InterfaceAdapter/Shop/ShopController.h"

#include "Application/Shop/UserService.h"
#include "Engine/Basics/Busy.h"
#include "InterfaceAdapter/Home/HomeViewModel.h"
#include "InterfaceAdapter/Home/LayoutViewModel.h"
#include "InterfaceAdapter/Shop/ShopViewModel.h"
#include "InterfaceAdapter/Wardrobe/ExclusiveGarageViewModel.h"
#include "InterfaceAdapter/Wardrobe/UpgradeViewModel.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::PurchaseOutcome;
using Application::PurchaseResult;
using Application::ShopService;

void ShopController::Initialize() {
    Service<ShopService>().onPurchaseSucceed.Subscribe(*this, [this](Core::ShopItems item) { onPurchaseSucceed.Raise(item); });
}

/// One at a time: a double tap would pay a new price that nobody has read.
Task<PurchaseResult> ShopController::Purchase(Core::ShopItems item) {
    // A refused call answers with a default PurchaseResult and never reaches the service.
    if (_isPurchasing || _arePricesNew) co_return PurchaseResult();
    const Busy busy(_isPurchasing);
    const auto result = co_await Service<ShopService>().Purchase(item);
    if (result.Outcome == PurchaseOutcome::Succeeded) {
        // The purchase flag is still held during this refresh, so no second purchase starts on
        // half-updated views.
        co_await UpdateViews<ShopViewModel, LayoutViewModel, HomeViewModel, UpgradeViewModel, ExclusiveGarageViewModel>();
        RestUntilPricesAreRead().Forget();
    }
    co_return result;
}

Task<> ShopController::RestUntilPricesAreRead() {
    // Unscaled time keeps the rest at 0.4 real seconds even when game time is slowed or paused.
    constexpr double seconds = 0.4;
    const Busy busy(_arePricesNew);
    co_await Delay(seconds, Clock::Unscaled);
}

// Finds the vehicle's product, then takes the same guarded path as above.
Task<PurchaseResult> ShopController::Purchase(Shared::ExclusiveGarageVehicles item) {
    return Purchase(Service<ShopService>().GetVehicleProducts().at(item).Item);
}

Task<bool> ShopController::CanPay(Core::ShopItems item) {
    const auto user = co_await Service<Application::UserService>().FetchUserData();
    // Exactly enough gems will do: 80 gems pay a price of 80.
    co_return user->Resources.Gems >= Service<ShopService>().GetProduct(item).GemPrice;
}

}  // namespace Larkspur::InterfaceAdapter
