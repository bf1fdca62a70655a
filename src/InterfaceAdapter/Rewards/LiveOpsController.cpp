/*
 * Claims rewards through LiveOpsService and then refreshes the views that show them. Claims that
 * report a result refresh only on success; ClaimLostBox and AwardLadder get no result and refresh
 * each time. These refreshes are awaited, so the caller goes on once they are through.
 * AwardLuckyBramble refreshes no view itself.
 */
#include "InterfaceAdapter/Rewards/LiveOpsController.h"

#include "Application/Rewards/LiveOpsService.h"
#include "InterfaceAdapter/Home/HomeViewModel.h"
#include "InterfaceAdapter/Home/LayoutViewModel.h"
#include "InterfaceAdapter/Map/MapViewModel.h"
#include "InterfaceAdapter/Run/GameplayViewModel.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::LiveOpsService;

/// What is in it can be worn, and a van is put on at once. A free box may also lie above the booster offer of a run.
Task<bool> LiveOpsController::TryClaimLootBox(std::string lootBoxId) {
    const bool isClaimed = co_await Service<LiveOpsService>().TryClaimLootBox(std::move(lootBoxId));
    if (isClaimed) co_await UpdateViews<LayoutViewModel, HomeViewModel, MapViewModel, GameplayViewModel>();
    co_return isClaimed;
}
Task<> LiveOpsController::ClaimLostBox() {
    co_await Service<LiveOpsService>().TryClaimLostBox();
    co_await UpdateViews<LayoutViewModel, HomeViewModel, MapViewModel>();
}

// The offer time goes to the service unchanged; it is the DailyRewardTime that the home screen's
// model carries, not the moment of the tap.
Task<bool> LiveOpsController::TryClaimDailyRewards(DateTime offerTime) {
    const bool isClaimed = co_await Service<LiveOpsService>().ClaimDailyReward(offerTime);
    if (isClaimed) co_await UpdateViews<LayoutViewModel>();
    co_return isClaimed;
}
Task<> LiveOpsController::AwardLuckyBramble() { return Service<LiveOpsService>().AwardLuckyBrambleReward(); }
Task<> LiveOpsController::AwardLadder() {
    co_await Service<LiveOpsService>().AwardLadderReward();
    co_await UpdateViews<LayoutViewModel, HomeViewModel>();
}
// The reward's type picks the road and the item's index the step on it. A type without a case
// claims nothing and answers false.
Task<bool> LiveOpsController::ClaimReward(ViewVipReward reward, ViewVipRewardItem rewardItem) {
    auto& liveOps = Service<LiveOpsService>();
    bool isClaimed = false;
    switch (reward.Type) {
        case Core::VipRewardType::Free: isClaimed = co_await liveOps.TryClaimFreeRouteReward(rewardItem.Index); break;
        case Core::VipRewardType::Vip: isClaimed = co_await liveOps.TryClaimVipRouteReward(rewardItem.Index); break;
        case Core::VipRewardType::Depot: isClaimed = co_await liveOps.TryClaimDepotRouteReward(rewardItem.Index); break;
    }
    if (isClaimed) co_await UpdateViews<LayoutViewModel>();
    co_return isClaimed;
}
Task<std::vector<Core::EndlessReward>> LiveOpsController::TryClaimEndlessRewards(int position) {
    const auto rewards = co_await Service<LiveOpsService>().TryClaimEndlessRewards(position);
    // An empty list means that this place brought nothing, so the layout is left as it is.
    if (!rewards.empty()) co_await UpdateViews<LayoutViewModel>();
    co_return rewards;
}

void LiveOpsController::RecordTrialUsage() { Service<LiveOpsService>().RecordTrialUsage(); }
// Sets only a flag on the service; no view is refreshed.
void LiveOpsController::NotifySoftUpdate() { Service<LiveOpsService>().SoftUpdateNotified = true; }

}  // namespace Larkspur::InterfaceAdapter
