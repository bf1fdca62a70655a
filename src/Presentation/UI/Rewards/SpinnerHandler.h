#pragma once
#include "Engine/Animation/Animate.h"
#include "Engine/Basics/Describe.h"

namespace Larkspur::Presentation::UI {

/// Turns the prize wheel. Its pointer kicks at every peg.
class SpinnerHandler : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> wheel, pointer;
    DESCRIBE(SpinnerHandler, wheel, pointer)

    /// Five turns forward and on to a slice, counted clockwise from the top. Cancelled, the wheel stands there at once.
    Engine::Task<> Spin(int targetSlice, int numberOfSlice, Engine::CancellationToken cancellationToken);

private:
    void Clack(float wheelSpeed, float anglePerSlice);

    Engine::Animation _kick;
};

}  // namespace Larkspur::Presentation::UI
