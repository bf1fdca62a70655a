// Loot boxes, from the gift to the claim.
#include "Application/Rewards/LiveOpsService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Shared::NotYet;

Task<> LiveOpsService::GiveLootBox(LootBoxType, bool) { return NotYet(); }
Task<std::vector<LootBox>> LiveOpsService::GetLootBoxesReadyToClaim() { return NotYet(); }
Task<bool> LiveOpsService::TryClaimLootBox(std::string) { return NotYet(); }
Task<> LiveOpsService::TryClaimLostBox() { return NotYet(); }
Task<LootBoxType> LiveOpsService::GetNextLootBoxRewardType() { return NotYet(); }
Task<bool> LiveOpsService::CanShowLootBoxTutorial() { return NotYet(); }

}  // namespace Larkspur::Application
