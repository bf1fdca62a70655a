/*
 * Offers one booster for coins or for a film and reports how the dialog ended. Both buttons are
 * wired the same way: they note the press, send their event and answer with their own callback
 * from the config. OnHide uses that note to tell a purchase press from a plain close.
 */
#include "Presentation/UI/Shop/BoostersPurchaseModal.h"

#include "Core/Infrastructures/AnalyticsConstants.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "Presentation/UI/Styles/ItemStyles.h"

namespace Larkspur::Presentation::UI {

using InterfaceAdapter::AnalyticsController;
namespace BoosterBuyEvents = Core::AnalyticsConstants::BoosterBuyScreen;

void BoostersPurchaseModal::OnInitialize() {
    BaseModal::OnInitialize();
    // The callback is given as a pointer to a member and looked up in the config at the press. The
    // buttons are thus wired once and still follow whichever config is current.
    const auto wire = [this](PriceButton& button, auto event, std::function<void()> BoostersPurchaseModalConfig::* purchase) {
        button.button->onClick.Subscribe(*this, [this, event, purchase] {
            // Set before Answer, because OnHide reads it and the answer may hide the dialog.
            _closedByPurchase = true;
            GetController<AnalyticsController>()->NewDesignEvent(event());
            Answer(Config().*purchase);
        });
    };
    wire(*coinPurchaseButton, BoosterBuyEvents::BuyWithCoinButtonPressed, &BoostersPurchaseModalConfig::OnCoinPurchase);
    wire(*addPurchaseButton, BoosterBuyEvents::BuyWithAdButtonPress, &BoostersPurchaseModalConfig::OnAdsPurchase);
}

void BoostersPurchaseModal::UpdateModal(const BoostersPurchaseModalConfig& config) {
    BaseModal::UpdateModal(config);
    // Without this, a purchase press from an earlier use would keep the next close from being
    // reported.
    _closedByPurchase = false;
    boosterImage->sprite = Style<BoosterShopStyle>().Get(config.BoosterType).Icon;
    coinPurchaseButton->ShowCoins(config.Cost);
    addPurchaseButton->ShowFilm();
}

void BoostersPurchaseModal::OnShow() { GetController<AnalyticsController>()->NewDesignEvent(BoosterBuyEvents::ShowScreen()); }

void BoostersPurchaseModal::OnHide() {
    // Whatever hides the dialog without a purchase press counts as the X button.
    if (!_closedByPurchase) GetController<AnalyticsController>()->NewDesignEvent(BoosterBuyEvents::XButtonPressed());
}

}  // namespace Larkspur::Presentation::UI
