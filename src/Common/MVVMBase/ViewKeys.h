#pragma once
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Common {

/// Lets Escape, or a phone's back button, and Enter do what a finger could do on the view that lies on top. Add it to the loop after the
/// interface. Views say what that is with `escapeButton` and `enterButton`, or by GoBack and GoOn.
class ViewKeys : public Engine::LoopSystem {
public:
    void OnFrameStart() override;
};

}  // namespace Larkspur::Common
