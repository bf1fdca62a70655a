#pragma once
#include "Presentation/UI/Modals/TipModal.h"

namespace Larkspur::Presentation::UI {

struct TutorialStoryModalConfig : Common::ModalConfig {};

/// What the parcels are about.
struct TutorialStoryModal : TipModal<TutorialStoryModalConfig> {
    using Config = TutorialStoryModalConfig;
    DESCRIBE_DERIVED(TutorialStoryModal, TipModal)
};

}  // namespace Larkspur::Presentation::UI
