#include "Presentation/UI/Modals/ForceTutorialModal.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

namespace {

bool IsWithin(const SceneObject& object, const SceneObject& parent) {
    for (const auto* step = &object; step; step = step->Parent()) {
        if (step == &parent) return true;
    }
    return false;
}

}  // namespace

void ForceTutorialModal::OnInitialize() {
    if (skipButton) skipButton->onClick.Subscribe(*this, &ForceTutorialModal::OnTargetObjectClicked);
}

void ForceTutorialModal::UpdateModal(const ForceTutorialModalConfig& config) {
    CleanupTutorial();
    Layout->ToggleInteraction(config.TargetObject && IsWithin(*config.TargetObject, Layout->Object()));  // the dim covers the rest of the bar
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
    auto* parent = _modalConfig->TargetObject.Get();
    const auto holdsAll = [&] { return std::ranges::all_of(_additionalObjects, [&](const auto& object) { return !object || IsWithin(*object, *parent); }); };
    while (parent->Parent() && !holdsAll()) parent = parent->Parent();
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

void ForceTutorialModal::OnHide() {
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
