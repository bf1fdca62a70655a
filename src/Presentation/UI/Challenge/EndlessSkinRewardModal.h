#pragma once
#include "Presentation/UI/Modals/ModalConfigs.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

/// The skin that the challenge's best drivers wear.
struct EndlessSkinRewardModal : StandInModal<OneButtonModalConfig> {
    DESCRIBE_DERIVED(EndlessSkinRewardModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
