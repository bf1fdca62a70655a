#pragma once
#include "Common/MVVMBase/Modal.h"

namespace Larkspur::Presentation::UI {

struct ForceTutorialModalConfig : Common::ModalConfig {
    Engine::Ref<Engine::SceneObject> TargetObject;  // a button, or something else whose owner calls OnTargetObjectClicked
    /// Hands and words that are only there for the lesson. Whatever lies below the nearest common parent of these and the target can be
    /// tapped too: give them one of their own.
    std::vector<Engine::Ref<Engine::SceneObject>> AdditionalObjects;
    std::function<void()> OnTargetClicked;
};

/// Only one control of the screen below can be tapped: it is lifted above the dim. Awaiting the dialog waits for the tap.
class ForceTutorialModal : public Common::Modal<ForceTutorialModalConfig> {
public:
    Engine::Ref<Engine::Button> skipButton;  // does as if the control had been tapped
    DESCRIBE_DERIVED(ForceTutorialModal, IModal, skipButton)

    bool IsCloseable() const override { return false; }
    bool IsTeaching(const Engine::SceneObject& target) const { return IsShown() && _modalConfig->TargetObject.Get() == &target; }
    void OnTargetObjectClicked();

    void OnLateUpdate() override;

protected:
    void OnInitialize() override;
    void UpdateModal(const ForceTutorialModalConfig& config) override;
    void OnStartHiding() override;

private:
    void Lift();
    void CleanupTutorial();

    Engine::Ref<Engine::Canvas> _lifted;
    Engine::Ref<Engine::Button> _targetButton;
    std::vector<Engine::Ref<Engine::SceneObject>> _additionalObjects;
};

}  // namespace Larkspur::Presentation::UI
