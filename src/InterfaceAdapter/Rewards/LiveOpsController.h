#pragma once
#include "Core/Entities/LiveOps.h"
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Rewards/VipViewModel.h"

namespace Larkspur::InterfaceAdapter {

/// Claims everything that the game gives away.
class LiveOpsController : public AppController {
public:
    // Boxes
    /// Opens one that the player was given.
    Engine::Task<bool> TryClaimLootBox(std::string lootBoxId);
    /// Buys one for stars.
    Engine::Task<> ClaimLostBox();

    Engine::Task<bool> TryClaimDailyRewards(Engine::DateTime offerTime);
    /// HomePresenter tells where the prize wheel stops.
    Engine::Task<> AwardLuckyBramble();
    /// The next step of the ladder.
    Engine::Task<> AwardLadder();
    /// A step of one of the roads.
    Engine::Task<bool> ClaimReward(ViewVipReward reward, ViewVipRewardItem rewardItem);
    /// Answers what this place in the weekly challenge has brought.
    Engine::Task<std::vector<Core::EndlessReward>> TryClaimEndlessRewards(int position);

    void RecordTrialUsage();
    /// The player has been told of a new version.
    void NotifySoftUpdate();
};

}  // namespace Larkspur::InterfaceAdapter
