#pragma once
#include "Presentation/UI/Modals/BaseModal.h"

namespace Larkspur::Presentation::UI {

/// Asks before a run is left for the shop.
struct ExitGamePlayModal : TwoButtonModal<> {
    DESCRIBE_DERIVED(ExitGamePlayModal, TwoButtonModal)
};

}  // namespace Larkspur::Presentation::UI
