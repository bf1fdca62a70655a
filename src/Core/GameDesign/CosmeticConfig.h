#pragma once
// The catalogue of everything that dresses the van.
#include <algorithm>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

#include "Core/Entities/Reward.h"
#include "Core/ValueObjects/CosmeticSet.h"
#include "Shared/CosmeticItems.h"
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::Core {

/// "Toppers_12": how texts and rewards name an item.
template <class TItem>
std::string CosmeticId(TItem item) { return Engine::Format("{0}_{1}", Shared::KindOf(item), static_cast<int>(item)); }

struct SkinCosmetic {
    Shared::SkinItems Item = Shared::SkinItems::DefaultSkin;
    Engine::Asset<Engine::Sprite> SkinIcon;
    DESCRIBE(SkinCosmetic, Item, SkinIcon)
    std::string Id() const { return CosmeticId(Item); }
    Engine::Asset<Engine::Sprite> Picture() const { return SkinIcon; }
};

struct TopperCosmetic {
    Shared::TopperItems Item = Shared::TopperItems::DefaultTopper;
    Engine::Asset<Engine::Sprite> TopperSprite;
    Engine::Asset<Engine::Sprite> ArialSprite;  // what it wobbles on
    DESCRIBE(TopperCosmetic, Item, TopperSprite, ArialSprite)
    std::string Id() const { return CosmeticId(Item); }
    Engine::Asset<Engine::Sprite> Picture() const { return TopperSprite; }
};

struct TrailCosmetic {
    Shared::TrailItems Item = Shared::TrailItems::DefaultTrail;
    Engine::Asset<Engine::Template> TrailParticle;
    Engine::Asset<Engine::Sprite> Icon;
    DESCRIBE(TrailCosmetic, Item, TrailParticle, Icon)
    std::string Id() const { return CosmeticId(Item); }
    Engine::Asset<Engine::Sprite> Picture() const { return Icon; }
};

struct WheelCosmetic {
    Shared::WheelItems Item = Shared::WheelItems::DefaultWheel;
    Engine::Asset<Engine::Sprite> WheelSprite;
    DESCRIBE(WheelCosmetic, Item, WheelSprite)
    std::string Id() const { return CosmeticId(Item); }
    Engine::Asset<Engine::Sprite> Picture() const { return WheelSprite; }
};

/// All items of one kind and rarity.
template <class TCosmetic>
struct CosmeticSetConfig {
    Shared::Rarity Rarity = Shared::Rarity::Common;
    int UnlockLevel = 0;  // no rule reads it
    std::vector<TCosmetic> Elements;
    DESCRIBE(CosmeticSetConfig, Rarity, UnlockLevel, Elements)

    /// Null when it is not in here.
    template <class TItem>
    const TCosmetic* Find(TItem item) const {
        const auto found = std::ranges::find(Elements, item, &TCosmetic::Item);
        return found == Elements.end() ? nullptr : &*found;
    }
};
using SkinSetConfig = CosmeticSetConfig<SkinCosmetic>;
using TopperSetConfig = CosmeticSetConfig<TopperCosmetic>;
using TrailSetConfig = CosmeticSetConfig<TrailCosmetic>;
using WheelSetConfig = CosmeticSetConfig<WheelCosmetic>;

/// What an exclusive vehicle wears.
struct ExclusiveSetConfig {
    Shared::ExclusiveGarageVehicles Vehicle = Shared::ExclusiveGarageVehicles::Halloween;
    CosmeticSet Set;
    DESCRIBE(ExclusiveSetConfig, Vehicle, Set)
};

/// What one shard of an item is worth to somebody who has no use for it.
struct ShardWorth {
    Shared::Rarity Rarity = Shared::Rarity::Common;
    int Coins = 0;
    DESCRIBE(ShardWorth, Rarity, Coins)
};

struct CosmeticConfig {
    using Sprite = Engine::Asset<Engine::Sprite>;

    Sprite BrambleHead, CabinSprite, HoodSprite, MoppetSprite;  // the same in every van
    int RequiredShards = 0;                                     // so many shards of one item become the item
    std::vector<ShardWorth> ShardWorths;
    std::vector<SkinSetConfig> Skins;
    std::vector<TopperSetConfig> Toppers;
    std::vector<TrailSetConfig> Trails;
    std::vector<WheelSetConfig> Wheels;
    std::vector<ExclusiveSetConfig> Exclusives;
    std::vector<Shared::ExclusiveGarageVehicles> AvailableTrialCars;
    DESCRIBE(CosmeticConfig, BrambleHead, CabinSprite, HoodSprite, MoppetSprite, RequiredShards, ShardWorths, Skins, Toppers, Trails, Wheels, Exclusives,
             AvailableTrialCars)

    // An item's type says its kind: GetAll<Shared::SkinItems>() gives every SkinCosmetic.
    template <class TItem>
    const auto& SetsOf() const {
        if constexpr (std::is_same_v<TItem, Shared::SkinItems>) return Skins;
        else if constexpr (std::is_same_v<TItem, Shared::TopperItems>) return Toppers;
        else if constexpr (std::is_same_v<TItem, Shared::TrailItems>) return Trails;
        else return Wheels;
    }
    template <class TItem>
    auto GetAll() const {
        decltype(SetsOf<TItem>().front().Elements) all;
        for (const auto& set : SetsOf<TItem>()) all.insert(all.end(), set.Elements.begin(), set.Elements.end());
        return all;
    }
    /// Null when there is none. Of several sets of a rarity only the first counts.
    template <class TItem>
    const auto* FindSet(Shared::Rarity rarity) const {
        return FindSetIf<TItem>([&](const auto& set) { return set.Rarity == rarity; });
    }
    /// The set that an item belongs to; null for one that the catalogue lacks.
    template <class TItem>
    const auto* FindSetWith(TItem item) const {
        return FindSetIf<TItem>([&](const auto& set) { return set.Find(item) != nullptr; });
    }

    /// No sprite for an item that the catalogue, or the set of that rarity, lacks.
    template <class TItem>
    Sprite GetIcon(TItem item) const {
        const auto* set = FindSetWith(item);
        return set ? set->Find(item)->Picture() : Sprite();
    }
    /// Throws std::logic_error without a set of that rarity.
    template <class TItem>
    Sprite GetIcon(Shared::Rarity rarity, TItem item) const {
        const auto* cosmetic = GetSet<TItem>(rarity).Find(item);
        return cosmetic ? cosmetic->Picture() : Sprite();
    }
    /// By its id ("Toppers_12").
    std::optional<CosmeticItem> FindItem(const std::string& id) const;
    /// None for an item that the catalogue lacks; GetRarity says Common.
    template <class TItem>
    std::optional<Shared::Rarity> FindRarity(TItem item) const {
        const auto* set = FindSetWith(item);
        return set ? std::optional(set->Rarity) : std::nullopt;
    }
    template <class TItem>
    Shared::Rarity GetRarity(TItem item) const { return FindRarity(item).value_or(Shared::Rarity::Common); }
    /// 0 for a rarity without a worth.
    int GetShardWorth(Shared::Rarity rarity) const;
    int GetUnlockLevel(Shared::CosmeticType cosmeticType, Shared::Rarity rarity) const;

    /// The look of a van that wears this set. For an item that the catalogue lacks it wears the default.
    Shared::VehicleCosmeticData GetVehicleData(const CosmeticSet& set) const;

    /// Throw std::logic_error for a vehicle without a set.
    const CosmeticSet& GetExclusiveSet(Shared::ExclusiveGarageVehicles exclusiveVehicle) const;
    Shared::VehicleCosmeticData GetExclusiveVehicleData(Shared::ExclusiveGarageVehicles exclusiveVehicle) const {
        return GetVehicleData(GetExclusiveSet(exclusiveVehicle));
    }
    /// The vehicle that is lent at this place of the list; throws std::out_of_range outside it.
    Shared::VehicleCosmeticData GetTrialVehicleCosmeticData(int index) const;

private:
    template <class TItem, class Matches>
    const auto* FindSetIf(Matches matches) const {
        const auto& sets = SetsOf<TItem>();
        const auto found = std::ranges::find_if(sets, matches);
        return found == sets.end() ? nullptr : &*found;
    }
    template <class TItem>
    const auto& GetSet(Shared::Rarity rarity) const {
        const auto* set = FindSet<TItem>(rarity);
        if (!set) throw std::logic_error(Engine::Format("there are no {0} {1}", rarity, Engine::EnumTypeName<TItem>()));
        return *set;
    }
};

}  // namespace Larkspur::Core
