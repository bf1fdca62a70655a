#pragma once
#include "InterfaceAdapter/Rewards/ViewLiveOps.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct DailyRewardModalConfig : Common::ModalConfig {
    int Today = 1;  // the day of the streak, from 1
    std::vector<InterfaceAdapter::ViewDailyReward> Rewards;  // of every day, in order
    std::function<void()> OnTodayRewardClaimed;
    bool IsTutorialAvailable = false;

    bool IsTodayRewardClaimed() const { return Rewards.at(static_cast<std::size_t>(Today - 1)).IsClaimed; }
};

/// A reward for every day in a row.
struct DailyRewardModal : StandInModal<DailyRewardModalConfig> {
    DESCRIBE_DERIVED(DailyRewardModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
