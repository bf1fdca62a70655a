#pragma once
#include <map>
#include <memory>
#include <span>

#include "Core/GameDesign/CosmeticConfig.h"
#include "Core/User/UserCosmetics.h"

namespace Larkspur::Application {

/// Everything about the van's clothes: what the player has, and what there is.
struct CosmeticDto {
    template <class TCosmetic>
    using ByRarity = std::map<Shared::Rarity, std::span<const TCosmetic>>;  // with an entry for each rarity; the catalogue's own lists
    template <class TItem>
    using Icons = std::map<TItem, Core::CosmeticConfig::Sprite>;  // with an entry for each item; no sprite for one that the catalogue lacks

    std::shared_ptr<const Core::UserCosmetics> UserCosmetics;  // these two are parts of the save itself: don't keep their entries across a wait
    std::shared_ptr<const Core::UserShards> UserShards;
    ByRarity<Core::SkinCosmetic> SkinsByRarity;
    ByRarity<Core::TopperCosmetic> ToppersByRarity;
    ByRarity<Core::TrailCosmetic> TrailsByRarity;
    ByRarity<Core::WheelCosmetic> WheelsByRarity;
    Icons<Shared::SkinItems> SkinIcons;
    Icons<Shared::TopperItems> TopperIcons;
    Icons<Shared::TrailItems> TrailIcons;
    Icons<Shared::WheelItems> WheelIcons;
    int RequiredShards = 0;  // of one item, to complete it
    bool AnyNewCosmetics = false;
    Shared::VehicleCosmeticData CurrentCosmeticData;  // what the van wears now
};

}  // namespace Larkspur::Application
