#include "Presentation/UI/Modals/ForceTutorialModal.h"

#include "Engine/Basics/Log.h"
#include "Presentation/UI/Components/HierarchyUtils.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using HierarchyUtils::FindCommonAncestor;

void ForceTutorialModal::OnInitialize() {
    if (skipButton) skipButton->onClick.Subscribe(*this, &ForceTutorialModal::OnTargetObjectClicked);
}

void ForceTutorialModal::UpdateModal(const ForceTutorialModalConfig& config) {
    CleanupTutorial();
    const bool isInLayout = config.TargetObject && FindCommonAncestor({&Layout->Object(), config.TargetObject.Get()}) == &Layout->Object();
    Layout->ToggleInteraction(isInLayout);  // the dim covers the rest of the bar
    _additionalObjects = config.AdditionalObjects;
    for (const auto& object : _additionalObjects) {
        if (object) object->SetActive(true);
    }
    if (!config.TargetObject) return;
    Lift();
    _targetButton = config.TargetObject->GetComponentInChildren<Button>();
    if (_targetButton) _targetButton->onClick.Subscribe(*this, &ForceTutorialModal::OnTargetObjectClicked);
}

/// A canvas of their own takes the target and what belongs to it out of the screen's order.
void ForceTutorialModal::Lift() {
    auto* target = _modalConfig->TargetObject.Get();
    std::vector<SceneObject*> objects{target};
    for (const auto& object : _additionalObjects) {
        if (object) objects.push_back(object.Get());
    }
    auto* parent = FindCommonAncestor(objects);
    if (!parent) {
        LogWarning("ForceTutorialModal: Could not find common parent, using target object's parent");
        parent = target->Parent() ? target->Parent() : target;
    }
    _lifted = parent->AddComponent<Engine::Canvas>();
    _lifted->overridesSorting = true;
}

/// The dialog's place changes with every other dialog.
void ForceTutorialModal::OnLateUpdate() {
    if (_lifted) _lifted->sortingOrder = Object().GetComponent<Engine::Canvas>()->sortingOrder + 1;
}

void ForceTutorialModal::OnTargetObjectClicked() {
    if (!IsShown()) return;
    CleanupTutorial();
    Answer(_modalConfig->OnTargetClicked);
}

/// Also when it goes before anybody has seen it: then OnHide never comes.
void ForceTutorialModal::OnStartHiding() {
    Layout->ToggleInteraction(true);
    CleanupTutorial();
}

void ForceTutorialModal::CleanupTutorial() {
    if (_targetButton) _targetButton->onClick.UnsubscribeAll(this);
    if (_lifted) {
        _lifted->SetEnabled(false);  // at once: the next lesson may lift the same object
        _lifted->Destroy();
    }
    for (const auto& object : _additionalObjects) {
        if (object) object->SetActive(false);
    }
    _targetButton = nullptr;
    _lifted = nullptr;
    _additionalObjects.clear();
}

}  // namespace Larkspur::Presentation::UI
