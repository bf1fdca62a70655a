#pragma once
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct ChallengeModeModalConfig : Common::ModalConfig {
    std::function<void()> OnChoosePlayCoin, OnChoosePlayAds;
    std::string CoinAmount;
};

/// A run of the challenge, for coins or for an advertisement.
struct ChallengeModeModal : StandInModal<ChallengeModeModalConfig> {
    DESCRIBE_DERIVED(ChallengeModeModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
