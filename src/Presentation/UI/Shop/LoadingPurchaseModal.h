#pragma once
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct LoadingPurchaseModalConfig : Common::ModalConfig {};

/// While a purchase is under way. Whoever shows it hides it.
struct LoadingPurchaseModal : StandInModal<LoadingPurchaseModalConfig> {
    using Config = LoadingPurchaseModalConfig;
    DESCRIBE_DERIVED(LoadingPurchaseModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
