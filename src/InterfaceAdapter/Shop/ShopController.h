#pragma once
#include "Application/Shop/ShopService.h"
#include "InterfaceAdapter/Abstraction/AppController.h"

namespace Larkspur::InterfaceAdapter {

/// Buys products, one at a time.
class ShopController : public AppController {
public:
    Engine::Event<Core::ShopItems> onPurchaseSucceed;

    /// Ends when the purchase has: end every wait for it with the answer.
    Engine::Task<Application::PurchaseResult> Purchase(Core::ShopItems item);
    Engine::Task<Application::PurchaseResult> Purchase(Shared::ExclusiveGarageVehicles item);
    /// The player has gems enough for it.
    Engine::Task<bool> CanPay(Core::ShopItems item);

protected:
    void Initialize() override;

private:
    Engine::Task<> RestUntilPricesAreRead();

    bool _isPurchasing = false, _arePricesNew = false;
};

}  // namespace Larkspur::InterfaceAdapter
