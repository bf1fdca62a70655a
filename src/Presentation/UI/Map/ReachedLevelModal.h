#pragma once
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct ReachedLevelModalConfig : Common::ModalConfig {
    std::string Level;
};

/// A level that is new.
struct ReachedLevelModal : StandInModal<ReachedLevelModalConfig> {
    using Config = ReachedLevelModalConfig;
    DESCRIBE_DERIVED(ReachedLevelModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
