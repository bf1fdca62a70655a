// The ladder of films.
#include "Application/Rewards/LiveOpsService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;

Task<std::vector<Core::LadderRewardItem>> LiveOpsService::GetLadderRewardItems() { return NotYet(); }
Task<int> LiveOpsService::GetAvailableLadderIndex() { return NotYet(); }
Task<> LiveOpsService::AwardLadderReward() { return NotYet(); }

}  // namespace Larkspur::Application
