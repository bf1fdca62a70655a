#pragma once
#include "Engine/Basics/Describe.h"
#include "Engine/Graphics/Camera.h"

namespace Larkspur::CrestlineSystem {

/// Draws the interface over the picture of this object's camera, as long as the run's scene is there. Finds its camera by the tag
/// "UICamera"; without one there is nothing to do.
class UICameraStacker : public Engine::Component {
public:
    DESCRIBE(UICameraStacker)

    void OnEnabled() override;
    void OnDisabled() override;

private:
    Engine::Ref<Engine::Camera> _baseCamera, _uiCamera;
};

}  // namespace Larkspur::CrestlineSystem
