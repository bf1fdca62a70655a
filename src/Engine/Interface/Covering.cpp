#include "Engine/Interface/Covering.h"

#include <algorithm>

namespace Larkspur::Engine {

void Covering::OnEnabled() {
    Rectangle::Of(*Object().Parent()).onResized.Subscribe(*this, &Covering::Fit);
    Fit();
}

void Covering::Fit() {
    const auto room = Rectangle::Of(*Object().Parent()).Size(), own = Rectangle::Of(Object()).Size();
    const float scale = std::max(room.x / own.x, room.y / own.y);
    Object().SetLocalScale({scale, scale, 1});
}

}  // namespace Larkspur::Engine
