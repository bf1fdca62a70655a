/*
 * Gives the tip about boosters a modal type and a config type of its own; behaviour comes from
 * TipModal.
 */
#pragma once
#include "Presentation/UI/Modals/TipModal.h"

namespace Larkspur::Presentation::UI {

struct TutorialBoostersModalConfig : Common::ModalConfig {};

/// What boosters do.
struct TutorialBoostersModal : TipModal<TutorialBoostersModalConfig> {
    using Config = TutorialBoostersModalConfig;
    DESCRIBE_DERIVED(TutorialBoostersModal, TipModal)
};

}  // namespace Larkspur::Presentation::UI
