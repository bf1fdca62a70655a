#include "InterfaceAdapter/Shop/ShopController.h"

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

/// One at a time: until the new prices are shown, a further tap would pay one that nobody has read.
Task<PurchaseResult> ShopController::Purchase(Core::ShopItems item) {
    if (_isPurchasing) co_return PurchaseResult();
    const struct Purchasing {
        bool& flag;
        explicit Purchasing(bool& flag) : flag(flag) { flag = true; }
        ~Purchasing() { flag = false; }
    } purchasing(_isPurchasing);
    const auto result = co_await Service<ShopService>().Purchase(item);
    if (result.Outcome == PurchaseOutcome::Succeeded) {
        co_await UpdateViews<ShopViewModel, LayoutViewModel, HomeViewModel, UpgradeViewModel, ExclusiveGarageViewModel>();
    }
    co_return result;
}

Task<PurchaseResult> ShopController::Purchase(Shared::ExclusiveGarageVehicles item) {
    return Purchase(Service<ShopService>().GetVehicleProducts().at(item).Item);
}

}  // namespace Larkspur::InterfaceAdapter
