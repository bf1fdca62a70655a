#include "Application/Rewards/LiveOpsService.h"

#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Shared::NotYet;

void LiveOpsService::OnInitialize() {}
Task<std::shared_ptr<UserData>> LiveOpsService::LoadUserData() { return Repositories().Get<Persistence::UserRepository>()->Load(); }

Shared::VehicleCosmeticData LiveOpsService::GetTrialVehicleCosmetics() const { return NotYet(); }
bool LiveOpsService::IsTrialVehicleAvailable() const { return NotYet(); }
bool LiveOpsService::HasUnlockedTrial() const { return NotYet(); }
void LiveOpsService::RecordTrialUsage() { NotYet(); }
Task<ShopItems> LiveOpsService::GetAvailablePopupOffer() { return NotYet(); }

}  // namespace Larkspur::Application
