#pragma once
#include "Core/Enums/RewardEnums.h"
#include "Engine/Assets/Sprite.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct RewardResultModalConfig : Common::ModalConfig {
    std::string GatheredAmount, OwnedAmount;  // won, and owned now
    Engine::Asset<Engine::Sprite> RewardSprite;
    Core::RewardType RewardType = Core::RewardType::Coin;
};

/// What was won.
struct RewardResultModal : StandInModal<RewardResultModalConfig> {
    DESCRIBE_DERIVED(RewardResultModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
