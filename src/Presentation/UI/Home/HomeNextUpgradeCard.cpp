/*
 * Fills a card with the next upgrade of one van part and places it beside that part's button. Show
 * selects the part, fills the card through Refresh and then positions it; later calls to Refresh
 * update the same part without moving the card. The selection lasts until Hide, and without one
 * Refresh does nothing.
 */
#include "Presentation/UI/Home/HomeNextUpgradeCard.h"

#include "Common/MVVMBase/MvvmRepo.h"
#include "Presentation/UI/Styles/ItemStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;

void HomeNextUpgradeCard::Show(const ViewUpgrade& upgrade, Core::CarFeature carFeature, const Rectangle& anchor, const Rectangle& viewport,
                               bool onRight) {
    Object().SetActive(false);  // so that it pops up again at another part
    Object().SetActive(true);
    // Must be set before Refresh, which looks the part up by it and returns at once when it is
    // empty.
    _selectedFeature = carFeature;
    Refresh(upgrade);
    PlaceNextTo(anchor, viewport, onRight);
}

void HomeNextUpgradeCard::Refresh(const ViewUpgrade& upgrade) {
    if (!_selectedFeature) return;
    const auto part = std::ranges::find(upgrade.ViewCarParts, *_selectedFeature, &ViewCarPart::CarFeature);
    if (part == upgrade.ViewCarParts.end()) return Hide();

    const auto& texts = Texts::Get();
    const auto& style = Style<CarPartStyle>().Get(part->CarFeature);
    partIcon->sprite = style.Sprite;
    partNameText->SetTerm(style.Title.name);
    effectText->SetTerm(style.Effect.name);
    descriptionText->SetTerm(Format("CarPart_{0}", part->CarFeature));

    const bool isMax = part->Level >= Common::MvvmRepo::GameDesignConfig().UpgradeConfig.CarUpgradeLevelCount();
    // The top level takes precedence over locked: a finished part shows neither overlay nor price,
    // though its button is off in both cases.
    const bool isLocked = !isMax && !part->CanUpgrade;
    levelText->SetText(isMax ? texts("highest_level") : texts("level_step", part->Level, part->Level + 1));
    _isFreeUpgradeAvailable = !isMax && part->CanUpgrade && upgrade.ViewFreeCarUpgrade.IsAvailableFor(part->CarFeature);
    priceObject->SetActive(!isMax);
    lockedOverlay->SetActive(isLocked);
    button->interactable = !isMax && !isLocked;
    // At the top level there is no next level whose cost could be looked up.
    if (!isMax) ShowPrice(*part);
}

void HomeNextUpgradeCard::ShowPrice(const ViewCarPart& part) {
    coinIcon->SetActive(!_isFreeUpgradeAvailable);
    adIcon->SetActive(_isFreeUpgradeAvailable);
    const int cost = Common::MvvmRepo::GameDesignConfig().UpgradeConfig.GetCarNextLevelUpgradeData(part.Level).CoinCost;
    priceText->SetText(_isFreeUpgradeAvailable ? Texts::Get()("price_free") : FormatForPlayer("{0:N0}", cost));
    // A free upgrade counts as affordable, whatever the coins say.
    priceText->colour = PriceColour(_isFreeUpgradeAvailable || part.IsUpgradeReady);
}

void HomeNextUpgradeCard::Hide() {
    _selectedFeature.reset();
    _isFreeUpgradeAvailable = false;
    Object().SetActive(false);
}

/// Never outside the garage, nor over the tiles below it.
void HomeNextUpgradeCard::PlaceNextTo(const Rectangle& anchor, const Rectangle& viewport, bool onRight) {
    const auto& space = *Object().Parent();
    const Rect part = anchor.AreaIn(space), room = viewport.AreaIn(space);
    const Vector2 half = Rectangle::Of(Object()).Size() / 2;
    // When the room is smaller than the card, low exceeds high and low wins; std::clamp would have
    // undefined behaviour there.
    const auto within = [](float value, float low, float high) { return value < low ? low : std::min(value, high); };
    // The position is the card's centre, hence the half width. With a part at x 100, 80 wide, a
    // card 300 wide and a gap of 12, the right side gives 342 and the left -62; in a room starting
    // at 0 with padding 20, the latter is pushed to 170.
    const float beside = onRight ? part.x + part.width + anchorGap + half.x : part.x - anchorGap - half.x;
    const float x = within(beside, room.x + edgePadding + half.x, room.x + room.width - edgePadding - half.x);
    const float y = within(part.y + part.height / 2, room.y + bottomPadding + half.y, room.y + room.height - edgePadding - half.y);
    Object().SetLocalPosition({x, y});
}

}  // namespace Larkspur::Presentation::UI
