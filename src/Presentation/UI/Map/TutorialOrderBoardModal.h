#pragma once
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct TutorialOrderBoardModalConfig : Common::ModalConfig {};

/// Where orders come from.
struct TutorialOrderBoardModal : StandInModal<TutorialOrderBoardModalConfig> {
    using Config = TutorialOrderBoardModalConfig;
    DESCRIBE_DERIVED(TutorialOrderBoardModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
