/*
 * Fills the wardrobe's tabs and tiles from the view data of the cosmetics. A group makes one tile
 * for each of its items, hands each tile its view and turns a tile's click into its own event,
 * with the kind added to the item number. Of that data a tile keeps just the item number, so an
 * update draws it entirely anew.
 */
#include "Presentation/UI/Wardrobe/CosmeticTiles.h"

#include "Presentation/UI/Styles/ItemStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Shared::Rarity;

void CosmeticTabButton::SetSelected(bool isSelected) {
    button->interactable = !isSelected;
    buttonImage->sprite = isSelected ? selectedSprite : unselectedSprite;
    label->colour = isSelected ? selectedColor : unselectedColor;
}

void UICosmeticItem::UpdateUI(const InterfaceAdapter::CosmeticView& view) {
    const auto& style = Style<CosmeticStyle>();
    const bool isExclusive = view.Rarity == Rarity::Exclusive;
    // One gathered shard is enough for the rarity's background, though the icon stays in the
    // locked colour and the button off until the item is owned.
    const bool isBegun = view.IsOwned || view.GatheredShard > 0;
    _item = view.Item;
    button->interactable = view.IsOwned;
    backgroundImage->sprite = isBegun ? style.GetRarityBackground(view.Rarity) : style.LockedBackground;
    iconImage->sprite = view.Icon;
    iconImage->colour = view.IsOwned ? style.UnlockedColor : style.LockedColor;
    selectedObject->SetActive(view.IsEquipped);
    notifyObject->SetActive(view.IsNew);
    padlock->SetActive(!view.IsOwned && isExclusive);
    shards->SetActive(!view.IsOwned && !isExclusive);
    shardText->SetText(Format("{0}/{1}", view.GatheredShard, view.MaxShared));
}

void UICosmeticGroup::UpdateUI(const InterfaceAdapter::CosmeticsGroupView& group, Shared::CosmeticType cosmeticType) {
    if (_cosmeticType != cosmeticType || _items.size() != group.Items.size()) {
        for (const auto& item : _items) item->Object().DestroyNow();
        _items.clear();
        for (std::size_t count = group.Items.size(); count > 0; --count) {
            auto& item = *Instantiate(*itemTemplate, &*cosmeticsParent).GetComponent<UICosmeticItem>();
            // Reads _cosmeticType at the click, not now, when it may still hold the former kind.
            item.onClick.Subscribe(*this, [this](int number) { onItemClick.Raise(_cosmeticType, number); });
            _items.emplace_back(item);
        }
    }
    _cosmeticType = cosmeticType;
    for (std::size_t index = 0; index < _items.size(); ++index) _items[index]->UpdateUI(group.Items[index]);
    countLabel->SetText(Format("{0} / {1}", std::ranges::count_if(group.Items, &InterfaceAdapter::CosmeticView::IsOwned), group.Items.size()));
}

}  // namespace Larkspur::Presentation::UI
