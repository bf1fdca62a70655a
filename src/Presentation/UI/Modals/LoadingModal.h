#pragma once
#include "Common/MVVMBase/Modal.h"

namespace Larkspur::Presentation::UI {

struct LoadingModalConfig : Common::ModalConfig {
    LoadingModalConfig() { IsClosable = false; }  // by the player
};

/// Hides a change of the screen. Whoever shows it hides it.
struct LoadingModal : Common::Modal<LoadingModalConfig> {
    using Config = LoadingModalConfig;
    DESCRIBE_DERIVED(LoadingModal, IModal)

protected:
    void UpdateModal(const Config&) override {}
};

}  // namespace Larkspur::Presentation::UI
