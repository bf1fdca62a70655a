#pragma once
#include "Engine/Animation/Animate.h"

namespace Larkspur::Presentation::UI {

struct Arc {
    float seconds = 0.45f;
    float height = 0.5f;       // for each pixel of the way
    float highest = 400;       // pixels
    Engine::Clock clock = Engine::Clock::Scaled;
};

/// Flies a thing along an arc that rises from its start and bends over towards its end. Places are those of its parent. `onStep` hears how
/// much of the way is done.
Engine::Animation FlyInArc(Engine::SceneObject& thing, Engine::Vector3 start, Engine::Vector3 end, Arc arc = {}, std::function<void(float share)> onStep = {});

}  // namespace Larkspur::Presentation::UI
