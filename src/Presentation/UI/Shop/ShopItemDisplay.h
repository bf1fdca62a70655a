#pragma once
// The tiles of the shop. They show a product and say when it is tapped.
#include "Engine/Animation/Animator.h"
#include "InterfaceAdapter/Shop/ShopViewModel.h"
#include "Presentation/UI/Shop/PriceButton.h"
#include "Presentation/UI/Shop/ProductContents.h"

namespace Larkspur::Presentation::UI {

class ShopItemDisplay : public Engine::Component {
public:
    Engine::Event<const InterfaceAdapter::ViewProduct&> OnPurchased;

    Engine::Ref<Engine::Image> card, itemImage, backgroundImage, tagBand;
    Engine::Ref<Engine::SceneObject> discountPanel;
    Engine::Ref<Engine::Text> nameText, descriptionText, tagText, discountText;
    Engine::Ref<ProductContentsDisplay> itemValues;
    Engine::Ref<PriceButton> price;
    DESCRIBE(ShopItemDisplay, card, itemImage, backgroundImage, tagBand, discountPanel, nameText, descriptionText, tagText, discountText, itemValues, price)

    void OnCreated() override;
    void UpdateUI(InterfaceAdapter::ViewProduct viewProduct);
    Core::ShopItems Item() const { return _product.ShopItem; }

protected:
    virtual void HandlePurchase() { OnPurchased.Raise(_product); }
    virtual void ShowPrice();

    InterfaceAdapter::ViewProduct _product;
};

/// The free box: counts down, then it can be had for a film.
class FreeBoxShopItemDisplay : public ShopItemDisplay {
public:
    std::function<Engine::Task<InterfaceAdapter::ViewFreeBox>()> OnFreeBoxDataRequested;

    Engine::Ref<Engine::Animator> animator;  // the box calls while it can be had
    DESCRIBE_DERIVED(FreeBoxShopItemDisplay, ShopItemDisplay, animator)

    void OnEnabled() override { CheckRegularly(++_check).Forget(); }
    void OnDisabled() override { ++_check; }

protected:
    void HandlePurchase() override {
        if (_freeBoxData && _freeBoxData->IsReady) ShopItemDisplay::HandlePurchase();
    }
    void ShowPrice() override;

private:
    Engine::Task<> CheckRegularly(int check);

    std::optional<InterfaceAdapter::ViewFreeBox> _freeBoxData;
    int _check = 0;
};

}  // namespace Larkspur::Presentation::UI
