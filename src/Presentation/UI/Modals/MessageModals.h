#pragma once
#include "Presentation/UI/Modals/ModalConfigs.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

/// For messages without an answer.
struct GenericLargeOverlayModal : StandInModal<MessageModalConfig> {
    DESCRIBE_DERIVED(GenericLargeOverlayModal, StandInModal)
};

/// For messages without an answer.
struct SmallTitleModal : StandInModal<MessageModalConfig> {
    DESCRIBE_DERIVED(SmallTitleModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
