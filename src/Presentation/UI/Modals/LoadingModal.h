#pragma once
#include "Common/MVVMBase/Modal.h"
#include "Engine/Animation/Animator.h"

namespace Larkspur::Presentation::UI {

struct LoadingModalConfig : Common::ModalConfig {
    LoadingModalConfig() { IsClosable = false; }  // by the player
};

/// Hides a change of the screen. Whoever shows it hides it.
class LoadingModal : public Common::Modal<LoadingModalConfig> {
public:
    using Config = LoadingModalConfig;

    Engine::Ref<Engine::Animator> animator;
    DESCRIBE_DERIVED(LoadingModal, IModal, animator)

protected:
    void UpdateModal(const Config&) override {}
    Engine::Task<> PlayShowAnimation(bool instant) override;
    Engine::Task<> PlayHideAnimation(bool instant) override;
};

}  // namespace Larkspur::Presentation::UI
