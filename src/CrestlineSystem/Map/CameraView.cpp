/*
 * Works out the left and right edge of the main camera's view.
 */
#include "CrestlineSystem/Map/CameraView.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::CrestlineSystem {

std::optional<CameraView> FindCameraView() {
    const auto* camera = Engine::Camera::Main();
    if (!camera) return std::nullopt;
    // With x at 10, size 5 and aspect 2, halfWidth is 10 and the view runs from 0 to 20.
    const float x = camera->Object().Position().x, halfWidth = camera->size * camera->Aspect();
    return CameraView{x - halfWidth, x + halfWidth};
}

}  // namespace Larkspur::CrestlineSystem
