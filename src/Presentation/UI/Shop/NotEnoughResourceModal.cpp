/*
 * Offers a pack when coins or gems run short, and reports whether the player went for it. The item
 * in the config picks the pictures, the joke and the kind of price. OnShow clears the flag, the
 * confirm button sets it, and OnHide reports a plain close if it is still clear.
 */
#include "Presentation/UI/Shop/NotEnoughResourceModal.h"

#include "Core/Infrastructures/AnalyticsConstants.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "Presentation/UI/Styles/ShopStyle.h"

namespace Larkspur::Presentation::UI {

using InterfaceAdapter::AnalyticsController;
namespace MissingResourceEvents = Core::AnalyticsConstants::NotEnoughCoinScreen;

void NotEnoughResourceModal::OnInitialize() {
    // Subscribed before the base class initialises, so that a handler added there finds the flag
    // already set, even if it closes the dialog.
    confirmButton->onClick.Subscribe(*this, [this] {
        _closedByPurchase = true;
        GetController<AnalyticsController>()->NewDesignEvent(MissingResourceEvents::GetPackageButton());
    });
    OneButtonModal::OnInitialize();
}

void NotEnoughResourceModal::UpdateModal(const ItemPurchaseModalConfig& config) {
    OneButtonModal::UpdateModal(config);
    using enum Core::ShopItems;
    // Only these three packs are sold for gems and get the joke about coins. Any other item,
    // Unknown included, gets the one about gems and is offered for a film, and its Price is not
    // used.
    const bool isCoinPack = config.Item == CoinPack1 || config.Item == CoinPack2 || config.Item == CoinPack3;
    const auto& style = Style<ShopStyle>().GetProductStyle(config.Item);
    itemImage->sprite = style.Sprite;
    itemGround->sprite = style.Background;
    joke->sprite = isCoinPack ? "jokes/no-coins" : "jokes/no-gems";
    descriptionText->SetText(config.Description);
    if (isCoinPack) price->ShowGems(config.Price);
    else price->ShowFilm();
    // An empty text hides the whole banner, not just the words on it.
    bannerTitle->SetActive(!config.BannerTitle.empty());
    bannerTitleText->SetText(config.BannerTitle);
    bannerValue->SetActive(!config.BannerValue.empty());
    bannerValueText->SetText(config.BannerValue);
}

void NotEnoughResourceModal::OnShow() {
    _closedByPurchase = false;
    GetController<AnalyticsController>()->NewDesignEvent(MissingResourceEvents::ShowScreen());
}

void NotEnoughResourceModal::OnHide() {
    // Any hiding without a press on the confirm button counts as the X button.
    if (!_closedByPurchase) GetController<AnalyticsController>()->NewDesignEvent(MissingResourceEvents::PressXButton());
}

}  // namespace Larkspur::Presentation::UI
