/*
 * Declares a card that shows one booster and only announces the wish to buy it. The listener to
 * OnPurchase does the buying and calls SetBought when it has worked.
 */
#pragma once
#include "InterfaceAdapter/Shop/ViewUserBooster.h"
#include "Presentation/UI/Shop/PriceButton.h"

namespace Larkspur::Presentation::UI {

/// A booster in the shop before a run. Once bought it keeps a tick.
class BoosterShopItem : public Engine::Component {
public:
    // Raised at the press, before anything is paid.
    Engine::Event<Shared::BoosterType> OnPurchase;

    Engine::Ref<Engine::Image> iconImage;
    Engine::Ref<Engine::SceneObject> boughtImage;
    Engine::Ref<Engine::Text> nameText, effectText;
    Engine::Ref<PriceButton> price;
    DESCRIBE(BoosterShopItem, iconImage, boughtImage, nameText, effectText, price)

    void OnCreated() override;
    void UpdateUI(const InterfaceAdapter::ViewUserBooster& booster);
    void SetBought(bool isBought);
    Shared::BoosterType BoosterType() const { return _boosterType; }

private:
    // Stands until the first UpdateUI; a press before that would ask for this type.
    Shared::BoosterType _boosterType = Shared::BoosterType::TurboBoost;
};

}  // namespace Larkspur::Presentation::UI
