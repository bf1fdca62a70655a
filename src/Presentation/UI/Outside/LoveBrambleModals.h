#pragma once
#include "Presentation/UI/Modals/BaseModal.h"

namespace Larkspur::Presentation::UI {

/// Asks whether the player likes the game.
struct LoveBrambleModal : TwoButtonModal<> {
    DESCRIBE_DERIVED(LoveBrambleModal, TwoButtonModal)
};

/// Asks for a few words in the store.
struct LoveBrambleYesModal : OneButtonModal<> {
    DESCRIBE_DERIVED(LoveBrambleYesModal, OneButtonModal)
};

/// Asks what is missing.
struct LoveBrambleNoModal : OneButtonModal<> {
    DESCRIBE_DERIVED(LoveBrambleNoModal, OneButtonModal)
};

}  // namespace Larkspur::Presentation::UI
