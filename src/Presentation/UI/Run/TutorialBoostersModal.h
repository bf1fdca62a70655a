#pragma once
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct TutorialBoostersModalConfig : Common::ModalConfig {};

/// What boosters do.
struct TutorialBoostersModal : StandInModal<TutorialBoostersModalConfig> {
    using Config = TutorialBoostersModalConfig;
    DESCRIBE_DERIVED(TutorialBoostersModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
