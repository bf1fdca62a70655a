// Boosters that are bought, or kept after a lost run.
#include "Application/Shop/UserService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::BoosterType;
using Shared::NotYet;
using Shared::RunType;

Task<bool> UserService::TryPurchaseBoosterByCoin(BoosterType, RunType) { return NotYet(); }
Task<GemsForCoins> UserService::CanPurchaseBoosterUsingGems(BoosterType) { return NotYet(); }
Task<bool> UserService::TryPurchaseBoosterByGem(BoosterType, RunType, int) { return NotYet(); }
Task<bool> UserService::TrySaveBoosterByGem(std::vector<BoosterType>, RunType) { return NotYet(); }
Task<bool> UserService::TrySaveBoostersByWatchAds(std::vector<BoosterType>, RunType) { return NotYet(); }

}  // namespace Larkspur::Application
