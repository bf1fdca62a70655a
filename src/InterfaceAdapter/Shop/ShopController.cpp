#include "InterfaceAdapter/Shop/ShopController.h"

#include "Shared/NotYet.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Shared::NotYet;

Task<Application::PurchaseResult> ShopController::Purchase(Core::ShopItems) { return NotYet(); }
Task<Application::PurchaseResult> ShopController::Purchase(Shared::ExclusiveGarageVehicles) { return NotYet(); }

}  // namespace Larkspur::InterfaceAdapter
