#pragma once
#include "Engine/Time/DateTime.h"
#include "InterfaceAdapter/Rewards/ViewLiveOps.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct LadderModalConfig : Common::ModalConfig {
    std::vector<InterfaceAdapter::ViewLadderReward> Rewards;
    int CurrentRewardIndex = 0;
    std::function<Engine::Task<Engine::TimeSpan>()> OnTimer;  // until the ladder can be climbed again
};

/// Rewards for advertisements, step by step.
struct LadderModal : StandInModal<LadderModalConfig> {
    DESCRIBE_DERIVED(LadderModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
