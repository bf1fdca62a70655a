#pragma once
#include "Presentation/UI/Modals/ModalConfigs.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

/// Asks before a run is left for the shop.
struct ExitGamePlayModal : StandInModal<TwoButtonModalConfig> {
    DESCRIBE_DERIVED(ExitGamePlayModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
