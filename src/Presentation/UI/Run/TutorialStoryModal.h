#pragma once
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct TutorialStoryModalConfig : Common::ModalConfig {};

/// What the parcels are about.
struct TutorialStoryModal : StandInModal<TutorialStoryModalConfig> {
    using Config = TutorialStoryModalConfig;
    DESCRIBE_DERIVED(TutorialStoryModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
