#pragma once
#include "Engine/Assets/Sprite.h"
#include "Engine/Math/Vectors.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct FreeCarUpgradeModalConfig : Common::ModalConfig {
    std::string Descriptions, RequiredCoins;
    Engine::Colour CoinTextColor;  // says whether the coins are enough
    std::function<void()> OnUpgradeWithCoinClicked, OnUpgradeWithAdClicked;
    Engine::Asset<Engine::Sprite> CarPartSprite;
};

/// A part of the van, for coins or for an advertisement.
struct FreeCarUpgradeModal : StandInModal<FreeCarUpgradeModalConfig> {
    DESCRIBE_DERIVED(FreeCarUpgradeModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
