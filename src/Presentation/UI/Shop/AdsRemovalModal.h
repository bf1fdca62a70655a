#pragma once
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct AdsRemovalModalConfig : Common::ModalConfig {
    std::string CoinsText, GemsText;  // what comes with it
    std::function<void()> OnConfirm;
};

/// The game without advertisements.
struct AdsRemovalModal : StandInModal<AdsRemovalModalConfig> {
    using Config = AdsRemovalModalConfig;
    DESCRIBE_DERIVED(AdsRemovalModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
