/*
 * Draws a label in a box centred on the object's origin, unless its colour is transparent.
 */
#include "Engine/Text/WorldText.h"

#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {

void WorldText::Draw(Painter& painter) {
    if (colour.a <= 0) return;
    label.In({-box.x / 2, -box.y / 2, box.x, box.y}).Draw(painter, Object().WorldMatrix(), {.colour = colour});
}

}  // namespace Larkspur::Engine
