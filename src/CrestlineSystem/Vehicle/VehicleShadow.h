#pragma once
// Lies on the road below the van and fades with its height: so one sees where a jump will end.
#include "Engine/Graphics/SpriteRenderer.h"

namespace Larkspur::CrestlineSystem {

class VehicleShadow : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> vehicle;
    Engine::Ref<Engine::SpriteRenderer> picture;
    float highest = 7;  // above the road, where nothing is left of it
    DESCRIBE(VehicleShadow, vehicle, picture, highest)

    void OnLateUpdate() override;
};

}  // namespace Larkspur::CrestlineSystem
