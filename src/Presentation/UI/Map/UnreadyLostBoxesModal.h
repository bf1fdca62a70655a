#pragma once
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct UnreadyLostBoxesModalConfig : Common::ModalConfig {};

/// Three stars buy a lost box.
struct UnreadyLostBoxesModal : StandInModal<UnreadyLostBoxesModalConfig> {
    using Config = UnreadyLostBoxesModalConfig;
    DESCRIBE_DERIVED(UnreadyLostBoxesModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
