/*
 * A tip dialog with an empty record: it adds nothing to TipModal but a type of its own.
 */
#pragma once
#include "Presentation/UI/Modals/TipModal.h"

namespace Larkspur::Presentation::UI {

struct TutorialOrderBoardModalConfig : Common::ModalConfig {};

/// Where orders come from.
struct TutorialOrderBoardModal : TipModal<TutorialOrderBoardModalConfig> {
    using Config = TutorialOrderBoardModalConfig;
    DESCRIBE_DERIVED(TutorialOrderBoardModal, TipModal)
};

}  // namespace Larkspur::Presentation::UI
