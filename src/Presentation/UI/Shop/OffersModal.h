#pragma once
#include "Core/ValueObjects/ShopProduct.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct OffersModalConfig : Common::ModalConfig {
    Core::ShopItems OfferItem = Core::ShopItems::Unknown;
};

/// A bundle with an exclusive van.
struct OffersModal : StandInModal<OffersModalConfig> {
    DESCRIBE_DERIVED(OffersModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
