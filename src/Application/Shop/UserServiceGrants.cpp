// What is given only once: depots, the VIP pass and exclusive vehicles.
#include "Application/Shop/UserService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;

Task<> UserService::GiveDepot(int) { return NotYet(); }
Task<> UserService::GiveVipPass() { return NotYet(); }
Task<> UserService::AddExclusiveCosmetic(Shared::ExclusiveGarageVehicles) { return NotYet(); }
Task<> UserService::EquipExclusiveCosmetic(Shared::ExclusiveGarageVehicles) { return NotYet(); }

}  // namespace Larkspur::Application
