#pragma once
#include "Presentation/UI/Modals/TipModal.h"

namespace Larkspur::Presentation::UI {

struct UnreadyLostBoxesModalConfig : Common::ModalConfig {};

/// Three stars buy a lost box.
struct UnreadyLostBoxesModal : TipModal<UnreadyLostBoxesModalConfig> {
    using Config = UnreadyLostBoxesModalConfig;
    DESCRIBE_DERIVED(UnreadyLostBoxesModal, TipModal)
};

}  // namespace Larkspur::Presentation::UI
