#pragma once
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct ForceTutorialModalConfig : Common::ModalConfig {
    Engine::Ref<Engine::SceneObject> TargetObject;  // carries a button, or a child does
    std::vector<Engine::Ref<Engine::SceneObject>> AdditionalObjects;  // hands and words that appear with it
    std::function<void()> OnTargetClicked;  // also when the player skips
};

/// Only one control of the screen can be tapped.
struct ForceTutorialModal : StandInModal<ForceTutorialModalConfig> {
    DESCRIBE_DERIVED(ForceTutorialModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
