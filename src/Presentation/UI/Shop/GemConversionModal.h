#pragma once
#include "Presentation/UI/Modals/ModalConfigs.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct GemConversionConfig : OneButtonModalConfig {
    std::string RequiredGems, Description;
};

/// Gems for the coins that are missing.
struct GemConversionModal : StandInModal<GemConversionConfig> {
    DESCRIBE_DERIVED(GemConversionModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
