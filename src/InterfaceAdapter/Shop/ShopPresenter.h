/*
 * Declares the shop's presenter, which offers a model on request and events for purchases.
 */
#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Shop/ShopViewModel.h"

namespace Larkspur::InterfaceAdapter {

class ShopPresenter : public AppPresenter<ShopViewModel> {
public:
    // Passed on unchanged from ShopService's event of the same name.
    Engine::Event<Core::PurchaseFailureType, int /*price*/> onAnyPurchaseFailed;
    // Carries the mapped product, where the service's event carries just the item.
    Engine::Event<const ViewProduct&> onPurchaseSucceed;

    Engine::Task<ShopViewModel> Fetch() override;
    Engine::Task<ViewFreeBox> GetFreeBoxData();

protected:
    void Initialize() override;
};

}  // namespace Larkspur::InterfaceAdapter
