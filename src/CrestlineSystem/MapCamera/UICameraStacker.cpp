/*
 * Puts the interface's camera on the overlay list of this object's camera when enabled, and takes
 * it off again when disabled.
 */
#include "CrestlineSystem/MapCamera/UICameraStacker.h"

#include <algorithm>

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void UICameraStacker::OnEnabled() {
    const auto* object = MainLoop::Current().scenes.FindByTag("UICamera");
    _uiCamera = object ? object->GetComponent<Camera>() : nullptr;
    if (!_uiCamera) return;
    _baseCamera = Object().GetComponent<Camera>();
    _uiCamera->isOverlay = true;
    // Enabling it again must not enter the same camera twice.
    if (std::ranges::find(_baseCamera->overlays, _uiCamera) == _baseCamera->overlays.end()) _baseCamera->overlays.push_back(_uiCamera);
}

void UICameraStacker::OnDisabled() {
    if (!_uiCamera) return;
    if (_baseCamera) std::erase(_baseCamera->overlays, _uiCamera);
    _uiCamera->isOverlay = false;
    _uiCamera = nullptr;
}

}  // namespace Larkspur::CrestlineSystem
