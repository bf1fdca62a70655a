#pragma once
#include <string>

#include "Engine/Assets/Sprite.h"

namespace Larkspur::Presentation::UI {

/// Something new, as players are told of it.
struct Unlockable {
    std::string UnlockMessage;
    Engine::Asset<Engine::Sprite> UnlockSprite;
};

}  // namespace Larkspur::Presentation::UI
