#pragma once
#include "Engine/Interface/Text.h"
#include "Presentation/UI/Modals/TipModal.h"
#include "Presentation/UI/Shop/PriceButton.h"

namespace Larkspur::Presentation::UI {

struct FreeCarUpgradeModalConfig : Common::ModalConfig {
    std::string PartName, Descriptions, RequiredCoins;
    int Level = 0;  // now; the next one is for sale
    Engine::Colour CoinTextColor{1, 1, 1, 1};  // says whether the coins are enough
    std::function<void()> OnUpgradeWithCoinClicked, OnUpgradeWithAdClicked;
    Engine::Asset<Engine::Sprite> CarPartSprite;
};

/// A part of the van, for coins or for a film. Whoever shows the film hides the dialog when that is over; it rests meanwhile.
class FreeCarUpgradeModal : public Common::Modal<FreeCarUpgradeModalConfig> {
public:
    Engine::Ref<Engine::Text> nameText, descriptionText, levelText, nextLevelText;
    Engine::Ref<Engine::SceneObject> steps;  // an image for each level
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<PriceButton> upgradeWithCoinButton, upgradeWithAdButton;
    Engine::Ref<Engine::Image> carPartImage;
    DESCRIBE_DERIVED(FreeCarUpgradeModal, IModal, nameText, descriptionText, levelText, nextLevelText, steps, closeButton, upgradeWithCoinButton,
                     upgradeWithAdButton, carPartImage)

    void Close() override;

protected:
    void OnInitialize() override;
    void UpdateModal(const FreeCarUpgradeModalConfig& config) override;
    void OnShow() override;

private:
    void SetResting(bool isResting);
};

}  // namespace Larkspur::Presentation::UI
