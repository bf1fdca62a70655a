#pragma once
#include "Engine/Interface/Rectangle.h"

namespace Larkspur::Engine {

/// Scales its object round its pivot until it covers its parent, whatever the window's shape. What stands on a background stays in its
/// place that way, and so does what stands at the pivot beside it.
class Covering : public Component {
public:
    DESCRIBE(Covering)
    void OnEnabled() override;
    void OnDisabled() override { Rectangle::Of(*Object().Parent()).onResized.UnsubscribeAll(this); }

private:
    void Fit();
};

}  // namespace Larkspur::Engine
