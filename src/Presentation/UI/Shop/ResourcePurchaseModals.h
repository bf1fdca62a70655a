#pragma once
#include "Core/ValueObjects/ShopProduct.h"
#include "Presentation/UI/Modals/ModalConfigs.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct ResourcePurchaseConfirmationModalConfig : DynamicModalConfig {
    Core::ShopItems ShopItem = Core::ShopItems::Unknown;
};

struct ResourcePurchasedModalConfig : MessageModalConfig {
    Core::ShopItems ShopItem = Core::ShopItems::Unknown;
};

/// Asks before something is bought.
struct ResourcePurchaseConfirmationModal : StandInModal<ResourcePurchaseConfirmationModalConfig> {
    DESCRIBE_DERIVED(ResourcePurchaseConfirmationModal, StandInModal)
};

/// Shows what was bought.
struct ResourcePurchasedModal : StandInModal<ResourcePurchasedModalConfig> {
    DESCRIBE_DERIVED(ResourcePurchasedModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
