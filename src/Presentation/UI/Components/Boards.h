#pragma once
#include "Engine/Interface/Graphic.h"

namespace Larkspur::Presentation::UI {

/// Wall or floor of boards round the drawing of a room: it goes on to the edge of any window.
class Boards : public Engine::Graphic {
public:
    float pitch = 50;               // from seam to seam, at the upper edge where they run together
    float seam = 3;                 // as wide as this
    Engine::Colour seamColour, everySecond{0, 0, 0, 0};
    bool isLevel = false;           // the boards lie on each other, counted from below; else they stand side by side, counted from the middle
    float vanishingHeight = 0;      // so far above the upper edge they meet: a floor. Without it they keep their width
    DESCRIBE_DERIVED(Boards, Graphic, pitch, seam, seamColour, everySecond, isLevel, vanishingHeight)

    void Draw(Engine::Painter& painter) override;
};

}  // namespace Larkspur::Presentation::UI
