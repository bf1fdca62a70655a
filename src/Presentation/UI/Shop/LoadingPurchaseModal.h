#pragma once
#include "Presentation/UI/Modals/TipModal.h"

namespace Larkspur::Presentation::UI {

struct LoadingPurchaseModalConfig : Common::ModalConfig {
    LoadingPurchaseModalConfig() { IsClosable = false; }  // by the player
};

/// While a purchase is under way. Whoever shows it hides it.
struct LoadingPurchaseModal : TipModal<LoadingPurchaseModalConfig> {
    using Config = LoadingPurchaseModalConfig;
    DESCRIBE_DERIVED(LoadingPurchaseModal, IModal, closeButton)
};

}  // namespace Larkspur::Presentation::UI
