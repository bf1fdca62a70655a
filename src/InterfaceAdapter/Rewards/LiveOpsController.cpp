#include "InterfaceAdapter/Rewards/LiveOpsController.h"

#include "Application/Rewards/LiveOpsService.h"
#include "Shared/NotYet.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::LiveOpsService;
using Shared::NotYet;

Task<bool> LiveOpsController::TryClaimLootBox(std::string) { return NotYet(); }
Task<> LiveOpsController::ClaimLostBox() { return NotYet(); }

Task<bool> LiveOpsController::TryClaimDailyRewards() { return NotYet(); }
Task<> LiveOpsController::AwardLuckyBramble() { return Service<LiveOpsService>().AwardLuckyBrambleReward(); }
Task<> LiveOpsController::AwardLadder() { return NotYet(); }
Task<bool> LiveOpsController::ClaimReward(ViewVipReward, ViewVipRewardItem) { return NotYet(); }
Task<std::vector<Core::EndlessReward>> LiveOpsController::TryClaimEndlessRewards(int) { return NotYet(); }

void LiveOpsController::RecordTrialUsage() { Service<LiveOpsService>().RecordTrialUsage(); }
void LiveOpsController::NotifySoftUpdate() { Service<LiveOpsService>().SoftUpdateNotified = true; }

}  // namespace Larkspur::InterfaceAdapter
