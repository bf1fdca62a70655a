/*
 * Fills the card of one booster and turns a press on its price into OnPurchase.
 */
#include "Presentation/UI/Shop/BoosterShopItem.h"

#include "Presentation/UI/Styles/ItemStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

void BoosterShopItem::OnCreated() {
    // The type is read at the press, so after another UpdateUI the same subscription offers the
    // new booster.
    price->button->onClick.Subscribe(*this, [this] { OnPurchase.Raise(_boosterType); });
}

void BoosterShopItem::UpdateUI(const InterfaceAdapter::ViewUserBooster& booster) {
    _boosterType = booster.BoosterType;
    iconImage->sprite = Style<BoosterShopStyle>().Get(_boosterType).Icon;
    // Both terms are built from the type, so a new booster needs a name and an effect text under
    // these patterns.
    nameText->SetTerm(Format("Booster_{0}", _boosterType));
    effectText->SetTerm(Format("Booster_{0}_effect", _boosterType));
    price->ShowCoins(FormatForPlayer("{0:N0}", booster.CoinPrice));
    // Takes the tick away again, so an update of a bought item puts it back on sale.
    SetBought(false);
}

void BoosterShopItem::SetBought(bool isBought) {
    price->Object().SetActive(!isBought);
    boughtImage->SetActive(isBought);
}

}  // namespace Larkspur::Presentation::UI
