#pragma once
// Something that goes with a wheel without turning with it: the light on it, the spring above it.
#include "Engine/Basics/Describe.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::CrestlineSystem {

class WheelCompanion : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> wheel;  // its place and its size are taken over
    DESCRIBE(WheelCompanion, wheel)

    void OnLateUpdate() override {
        Object().SetPosition(wheel->Position());
        Object().SetLocalScale(wheel->LocalScale());
    }
};

}  // namespace Larkspur::CrestlineSystem
