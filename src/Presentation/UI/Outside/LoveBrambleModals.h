#pragma once
#include "Presentation/UI/Modals/ModalConfigs.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

/// Asks whether the player likes the game.
struct LoveBrambleModal : StandInModal<TwoButtonModalConfig> {
    DESCRIBE_DERIVED(LoveBrambleModal, StandInModal)
};

/// Asks for a few words in the store.
struct LoveBrambleYesModal : StandInModal<OneButtonModalConfig> {
    DESCRIBE_DERIVED(LoveBrambleYesModal, StandInModal)
};

/// Asks what is missing.
struct LoveBrambleNoModal : StandInModal<OneButtonModalConfig> {
    DESCRIBE_DERIVED(LoveBrambleNoModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
