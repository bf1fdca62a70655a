#pragma once
#include "Core/ValueObjects/ShopProduct.h"
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Wardrobe/ExclusiveGarageViewModel.h"

namespace Larkspur::InterfaceAdapter {

class ExclusiveGaragePresenter : public AppPresenter<ExclusiveGarageViewModel> {
public:
    Engine::Event<Core::PurchaseFailureType, int /*price*/> onAnyPurchaseFailed;
    Engine::Event<const GarageItemView&> onPurchaseSucceed;

    Engine::Task<ExclusiveGarageViewModel> Fetch() override;

protected:
    void Initialize() override;
};

}  // namespace Larkspur::InterfaceAdapter
