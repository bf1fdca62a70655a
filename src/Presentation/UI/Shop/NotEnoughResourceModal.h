#pragma once
#include "Core/ValueObjects/ShopProduct.h"
#include "Presentation/UI/Modals/ModalConfigs.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct ItemPurchaseModalConfig : OneButtonModalConfig {
    Core::ShopItems Item = Core::ShopItems::Unknown;
    std::string Price, Description;
    std::string BannerTitle, BannerValue;  // each may be empty
};

/// Coins or gems are missing: here is a pack of them.
struct NotEnoughResourceModal : StandInModal<ItemPurchaseModalConfig> {
    DESCRIBE_DERIVED(NotEnoughResourceModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
