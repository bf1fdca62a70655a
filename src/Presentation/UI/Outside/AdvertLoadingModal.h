#pragma once
#include "Presentation/UI/Modals/BaseModal.h"

namespace Larkspur::Presentation::UI {

/// While an advertisement loads. Whoever shows it hides it.
struct AdvertLoadingModal : BaseModal<MessageModalConfig> {
    DESCRIBE_DERIVED(AdvertLoadingModal, BaseModal)
};

}  // namespace Larkspur::Presentation::UI
