#pragma once
#include "Presentation/UI/Modals/BaseModal.h"

namespace Larkspur::Presentation::UI {

/// The skin that the challenge's best drivers wear.
struct EndlessSkinRewardModal : OneButtonModal<> {
    DESCRIBE_DERIVED(EndlessSkinRewardModal, OneButtonModal)
};

}  // namespace Larkspur::Presentation::UI
