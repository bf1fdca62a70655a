/*
 * Works out the window that clips an object's children: the filled area of its image, or else its
 * rectangle, drawn in by the inset and at least 0 wide and high.
 */
#include "Engine/Interface/Graphic.h"

#include "Engine/Interface/Image.h"

namespace Larkspur::Engine {

Rect Clipping::Window() const {
    const auto* image = Object().GetComponent<Image>();
    const auto area = image ? image->FilledArea() : Rectangle::Of(Object()).Area();
    return {area.x + inset, area.y + inset, std::max(0.0f, area.width - 2 * inset), std::max(0.0f, area.height - 2 * inset)};
}

}  // namespace Larkspur::Engine
