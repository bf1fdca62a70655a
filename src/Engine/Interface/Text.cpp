/*
 * Sets a label into its object's rectangle for drawing and works out the size that hugs it.
 */
#include "Engine/Interface/Text.h"

namespace Larkspur::Engine {

void Text::Draw(Painter& painter) {
    if (colour.a > 0) Layout().Draw(painter, Object().WorldMatrix(), {.colour = colour, .mix = mix});
}

Vector2 Text::WantedSize(Vector2 size) {
    if (!hugs) return size;
    const bool wraps = label.Style().wraps;
    // Without wrapping nothing limits the measured width.
    const auto text = label.SizeWithin(wraps ? size.x : INFINITY);
    return wraps ? Vector2{size.x, text.y} : Vector2{text.x, size.y};
}

}  // namespace Larkspur::Engine
