// The daily reward, and the rewards of the weekly challenge.
#include "Application/Rewards/LiveOpsService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;

LiveOpsService::DailyRewardStatus LiveOpsService::GetDailyRewardData() { return NotYet(); }
Task<bool> LiveOpsService::ClaimDailyReward() { return NotYet(); }
Task<std::vector<Core::EndlessReward>> LiveOpsService::TryClaimEndlessRewards(int) { return NotYet(); }

}  // namespace Larkspur::Application
