#include "InterfaceAdapter/Rewards/VipPresenter.h"

#include "Application/Shop/ShopService.h"
#include "Shared/NotYet.h"

namespace Larkspur::InterfaceAdapter {

using Application::ShopService;
using Shared::NotYet;

void VipPresenter::Initialize() {
    auto& shop = Service<ShopService>();
    Relay(shop.onAnyPurchaseFailed, onAnyPurchaseFailed);
    shop.onPurchaseSucceed.Subscribe(*this, [this](Core::ShopItems item) {
        if (item == Core::ShopItems::VipPass) onVipPassPurchased.Raise(MapProduct(Service<ShopService>().GetProduct(item)));
    });
}

Engine::Task<VipViewModel> VipPresenter::Fetch() { return NotYet(); }

}  // namespace Larkspur::InterfaceAdapter
