// The reward routes: one for everybody, one for VIPs, and the depots.
#include "Application/Rewards/LiveOpsService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Shared::NotYet;

std::vector<RouteReward> LiveOpsService::FetchFreeRouteRewards(const UserData&) const { return NotYet(); }
std::vector<RouteReward> LiveOpsService::FetchVipRouteRewards(const UserData&) const { return NotYet(); }
std::vector<RouteReward> LiveOpsService::FetchRouteDepotRewards(const UserData&) const { return NotYet(); }
bool LiveOpsService::CanClaimRouteDepot(int, int) const { return NotYet(); }
Task<bool> LiveOpsService::TryClaimFreeRouteReward(int) { return NotYet(); }
Task<bool> LiveOpsService::TryClaimVipRouteReward(int) { return NotYet(); }
Task<bool> LiveOpsService::TryClaimDepotRouteReward(int) { return NotYet(); }

}  // namespace Larkspur::Application
