#pragma once
#include "Presentation/UI/Modals/ModalConfigs.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

/// There is a newer game.
struct AppUpdateModal : StandInModal<MessageModalConfig> {
    DESCRIBE_DERIVED(AppUpdateModal, StandInModal)
};

/// There is a newer game; the player may go on with this one.
struct SoftUpdateModal : StandInModal<TwoButtonWithAppVersionModalConfig> {
    DESCRIBE_DERIVED(SoftUpdateModal, StandInModal)
};

/// This game is too old to go on with.
struct ForceUpdateModal : StandInModal<OneButtonWithAppVersionModalConfig> {
    DESCRIBE_DERIVED(ForceUpdateModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
