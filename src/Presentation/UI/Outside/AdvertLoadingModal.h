#pragma once
#include "Presentation/UI/Modals/ModalConfigs.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

/// While an advertisement loads. Whoever shows it hides it.
struct AdvertLoadingModal : StandInModal<MessageModalConfig> {
    DESCRIBE_DERIVED(AdvertLoadingModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
