/*
 * Declares the offer that appears when coins or gems are short. The config names the product and
 * brings its texts, the single button comes from the base modal, and a flag links its press to the
 * report made on hiding.
 */
#pragma once
#include "Core/ValueObjects/ShopProduct.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Shop/PriceButton.h"

namespace Larkspur::Presentation::UI {

struct ItemPurchaseModalConfig : OneButtonModalConfig {
    // Decides the pictures and also whether the price is in gems or a film.
    Core::ShopItems Item = Core::ShopItems::Unknown;
    // Price is used for coin packs only, and shown as it is.
    std::string Price, Description;
    std::string BannerTitle, BannerValue;  // each may be empty
};

/// Coins or gems are missing: here is a pack of them.
class NotEnoughResourceModal : public OneButtonModal<ItemPurchaseModalConfig> {
public:
    Engine::Ref<PriceButton> price;
    Engine::Ref<Engine::Image> joke, itemImage, itemGround;
    Engine::Ref<Engine::Text> descriptionText, bannerTitleText, bannerValueText;
    Engine::Ref<Engine::SceneObject> bannerTitle, bannerValue;
    DESCRIBE_DERIVED(NotEnoughResourceModal, OneButtonModal, price, joke, itemImage, itemGround, descriptionText, bannerTitleText, bannerValueText, bannerTitle,
                     bannerValue)

protected:
    void OnInitialize() override;
    void UpdateModal(const ItemPurchaseModalConfig& config) override;
    void OnShow() override;
    void OnHide() override;

private:
    // Belongs to one showing: OnShow clears it, and a press on the confirm button sets it,
    // whatever comes of the purchase.
    bool _closedByPurchase = false;
};

}  // namespace Larkspur::Presentation::UI
