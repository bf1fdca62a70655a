#include "Application/Shop/ShopService.h"

#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Shared::NotYet;

void ShopService::OnInitialize() {}

Task<PurchaseResult> ShopService::Purchase(ShopItems) { return NotYet(); }
Task<std::vector<ShopProduct>> ShopService::GetAvailableOffers() { return NotYet(); }
std::map<Shared::ExclusiveGarageVehicles, ShopProduct> ShopService::GetVehicleProducts() const { return NotYet(); }

}  // namespace Larkspur::Application
