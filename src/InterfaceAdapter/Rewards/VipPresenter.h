#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Rewards/VipViewModel.h"
#include "InterfaceAdapter/Shop/ViewProduct.h"

namespace Larkspur::InterfaceAdapter {

class VipPresenter : public AppPresenter<VipViewModel> {
public:
    Engine::Event<const ViewProduct&> onVipPassPurchased;
    Engine::Event<Core::PurchaseFailureType, int /*price*/> onAnyPurchaseFailed;

    Engine::Task<VipViewModel> Fetch() override;

protected:
    void Initialize() override;
};

}  // namespace Larkspur::InterfaceAdapter
