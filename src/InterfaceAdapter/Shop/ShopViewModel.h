#pragma once
#include "Common/MVVMBase/Presenter.h"
#include "InterfaceAdapter/Shop/ViewProduct.h"

namespace Larkspur::InterfaceAdapter {

struct ShopViewModel : Common::ViewModel {
    std::vector<ViewProduct> OfferProducts, NonConsumablesProducts, GemProducts, CoinProducts, LootBoxProducts;
    bool IsVipPassAvailable = false;  // the player has none yet
    bool IsNoAdsAvailable = false;
};

struct ViewFreeBox {
    bool IsReady = false;
    std::string RemainTimeString;  // "26:05:03"; nothing when it is ready
};

}  // namespace Larkspur::InterfaceAdapter
