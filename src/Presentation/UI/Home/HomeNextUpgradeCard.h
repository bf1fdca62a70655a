#pragma once
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Shop/ViewUpgrade.h"

namespace Larkspur::Presentation::UI {

/// Lies beside a part of the van: what the next level does and costs. A tap buys it.
class HomeNextUpgradeCard : public Engine::Component {
public:
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Image> partIcon;
    Engine::Ref<Engine::Text> partNameText, effectText, descriptionText, levelText, priceText;
    Engine::Ref<Engine::SceneObject> priceObject, coinIcon, adIcon, lockedOverlay;
    float anchorGap = 12;       // to the part's button
    float edgePadding = 20;     // to the sides of the garage
    float bottomPadding = 200;  // above the tiles
    DESCRIBE(HomeNextUpgradeCard, button, partIcon, partNameText, effectText, descriptionText, levelText, priceText, priceObject, coinIcon, adIcon,
             lockedOverlay, anchorGap, edgePadding, bottomPadding)

    void Show(const InterfaceAdapter::ViewUpgrade& upgrade, Core::CarFeature carFeature, const Engine::Rectangle& anchor, const Engine::Rectangle& viewport,
              bool onRight);
    /// Shows the part as it is now. One that there is not hides the card.
    void Refresh(const InterfaceAdapter::ViewUpgrade& upgrade);
    void Hide();

    bool IsShown() const { return Object().IsActive(); }
    std::optional<Core::CarFeature> SelectedFeature() const { return _selectedFeature; }
    /// A film pays for it as well.
    bool IsFreeUpgradeAvailable() const { return _isFreeUpgradeAvailable; }
    /// Says whether the player's coins are enough.
    static Engine::Colour PriceColour(bool isEnough) { return isEnough ? Engine::Colour{1, 1, 1, 1} : Engine::Colour{1, 0.6f, 0.5f, 1}; }

private:
    void ShowPrice(const InterfaceAdapter::ViewCarPart& part);
    void PlaceNextTo(const Engine::Rectangle& anchor, const Engine::Rectangle& viewport, bool onRight);

    std::optional<Core::CarFeature> _selectedFeature;
    bool _isFreeUpgradeAvailable = false;
};

}  // namespace Larkspur::Presentation::UI
