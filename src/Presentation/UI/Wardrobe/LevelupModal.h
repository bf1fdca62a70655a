#pragma once
#include "Presentation/UI/Modals/StandInModal.h"
#include "Presentation/UI/Styles/UnlockablesStyle.h"

namespace Larkspur::Presentation::UI {

struct LevelupModalConfig : Common::ModalConfig {
    std::string Level;
    std::optional<UI::Unlockable> Unlockable;  // what the level brings
    std::function<void()> OnNext;
};

/// The player's new level.
struct LevelupModal : StandInModal<LevelupModalConfig> {
    using Config = LevelupModalConfig;
    DESCRIBE_DERIVED(LevelupModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
