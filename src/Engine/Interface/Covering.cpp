/*
 * Scales an object evenly round its pivot to the smallest size at which it reaches all sides of
 * its parent, and does so again whenever the parent is resized.
 */
#include "Engine/Interface/Covering.h"

#include <algorithm>

namespace Larkspur::Engine {

void Covering::OnEnabled() {
    Rectangle::Of(*Object().Parent()).onResized.Subscribe(*this, &Covering::Fit);
    Fit();
}

void Covering::Fit() {
    const auto room = Rectangle::Of(*Object().Parent()).Area(), own = Rectangle::Of(Object()).Area();
    const auto pivot = Object().LocalPosition();
    float scale = 0;
    const auto reach = [&](float side, float ownSide) {
        // The side that needs most decides. A 1920 x 1080 picture with its pivot in the middle of
        // a 1920 x 1440 parent needs 960 / 960 and 720 / 540, so the scale is 1.33. A side on the
        // pivot itself is left out, as no scale could move it.
        if (ownSide > 0) scale = std::max(scale, side / ownSide);
    };
    reach(pivot.x - room.x, -own.x);
    reach(pivot.y - room.y, -own.y);
    reach(room.x + room.width - pivot.x, own.x + own.width);
    reach(room.y + room.height - pivot.y, own.y + own.height);
    Object().SetLocalScale({scale, scale, 1});
}

}  // namespace Larkspur::Engine
