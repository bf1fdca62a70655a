#pragma once
#include "Engine/Basics/Enum.h"
#include "Presentation/UI/Modals/ModalConfigs.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

DEFINE_ENUM(NonConsumableType, VipPass = 10, RemoveAdd = 20)

struct NonConsumablePurchaseConfig : MessageModalConfig {
    NonConsumableType Type = NonConsumableType::VipPass;
};

/// What is bought once and kept.
struct NonConsumablePurchaseModal : StandInModal<NonConsumablePurchaseConfig> {
    DESCRIBE_DERIVED(NonConsumablePurchaseModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
