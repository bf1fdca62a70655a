#pragma once
#include "Core/Entities/Reward.h"
#include "Engine/Assets/Sprite.h"

namespace Larkspur::Presentation::UI {

/// A reward as players see it, wherever it comes from.
struct RewardLook {
    Engine::Asset<Engine::Sprite> Picture;
    std::string Name;
    int Amount = 1;
};
RewardLook LookOf(const Core::Reward& reward);

}  // namespace Larkspur::Presentation::UI
