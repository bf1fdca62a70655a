/*
 * Ties a purchase button to a callback that receives the panel's product, and shows a price text
 * handed in from outside. The panel buys nothing itself.
 */
#pragma once
#include "Core/ValueObjects/ShopProduct.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"

namespace Larkspur::Presentation::UI {

/// A button that buys one product, anywhere.
class OfferPanel : public Engine::Component {
public:
    Core::ShopItems shopItems = Core::ShopItems::Unknown;
    Engine::Ref<Engine::Button> purchaseButton;
    Engine::Ref<Engine::Text> offerPriceText;
    DESCRIBE(OfferPanel, shopItems, purchaseButton, offerPriceText)

    void Initialize(std::function<void(Core::ShopItems)> callBack) {
        purchaseButton->onClick.Subscribe(*this, [this, callBack] {
            // shopItems is read at the press, so the product set last counts. An empty callback
            // leaves the press without effect.
            if (callBack) callBack(shopItems);
        });
    }
    void UpdateUI(std::string text) { offerPriceText->SetText(std::move(text)); }
    Core::ShopItems ShopItems() const { return shopItems; }
};

}  // namespace Larkspur::Presentation::UI
