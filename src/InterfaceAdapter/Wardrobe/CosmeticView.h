#pragma once
#include "Engine/Assets/Sprite.h"
#include "Shared/CosmeticItems.h"

namespace Larkspur::InterfaceAdapter {

/// An item of any kind, as the wardrobe and the rewards show it.
struct CosmeticView {
    Shared::CosmeticType CosmeticType = Shared::CosmeticType::None;
    int Item = 0;  // its number within the kind
    bool IsEquipped = false;
    bool IsOwned = false;
    bool IsNew = false;  // won and not worn yet
    Engine::Asset<Engine::Sprite> Icon;
    int GatheredShard = 0;  // in a reward: how many it gives
    int OwnedShared = 0;    // in a reward: how many the player had before
    int MaxShared = 0;      // so many become the item
    Shared::Rarity Rarity = Shared::Rarity::Common;
    DESCRIBE(CosmeticView, CosmeticType, Item, IsEquipped, IsOwned, IsNew, Icon, GatheredShard, OwnedShared, MaxShared, Rarity)

    /// For whoever knows the kind: `view.As<Shared::SkinItems>()`.
    template <class TItem>
    TItem As() const { return static_cast<TItem>(Item); }
};

}  // namespace Larkspur::InterfaceAdapter
