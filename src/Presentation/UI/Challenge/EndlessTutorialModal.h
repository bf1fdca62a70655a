#pragma once
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct EndlessTutorialModalConfig : Common::ModalConfig {
    std::vector<std::string> CoinRewards;  // of the first places, in order
};

/// What the weekly challenge is about.
struct EndlessTutorialModal : StandInModal<EndlessTutorialModalConfig> {
    DESCRIBE_DERIVED(EndlessTutorialModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
