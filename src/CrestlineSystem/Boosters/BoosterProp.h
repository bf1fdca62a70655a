#pragma once
// Something that a booster brings along: it pops up, and shrinks away again. Its object is switched off meanwhile.
#include "Engine/Animation/Animate.h"
#include "Engine/Basics/Describe.h"

namespace Larkspur::CrestlineSystem {

class BoosterProp {
public:
    Engine::Ref<Engine::SceneObject> object;
    DESCRIBE(BoosterProp, object)

    void Show(float seconds);
    void PutAway(float seconds);
    void Hide();

private:
    Engine::Animation _animation;
};

}  // namespace Larkspur::CrestlineSystem
