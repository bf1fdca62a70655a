#pragma once
// The catalogue of everything that dresses the van.
#include <optional>
#include <string>
#include <vector>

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
};

struct TopperCosmetic {
    Shared::TopperItems Item = Shared::TopperItems::DefaultTopper;
    Engine::Asset<Engine::Sprite> TopperSprite;
    Engine::Asset<Engine::Sprite> ArialSprite;  // what it wobbles on
    DESCRIBE(TopperCosmetic, Item, TopperSprite, ArialSprite)
    std::string Id() const { return CosmeticId(Item); }
};

struct TrailCosmetic {
    Shared::TrailItems Item = Shared::TrailItems::DefaultTrail;
    Engine::Asset<Engine::Template> TrailParticle;
    Engine::Asset<Engine::Sprite> Icon;
    DESCRIBE(TrailCosmetic, Item, TrailParticle, Icon)
    std::string Id() const { return CosmeticId(Item); }
};

struct WheelCosmetic {
    Shared::WheelItems Item = Shared::WheelItems::DefaultWheel;
    Engine::Asset<Engine::Sprite> WheelSprite;
    DESCRIBE(WheelCosmetic, Item, WheelSprite)
    std::string Id() const { return CosmeticId(Item); }
};

/// All items of one kind and rarity.
template <class TCosmetic>
struct CosmeticSetConfig {
    Shared::Rarity Rarity = Shared::Rarity::Common;
    int UnlockLevel = 0;  // no rule reads it
    std::vector<TCosmetic> Elements;
    DESCRIBE(CosmeticSetConfig, Rarity, UnlockLevel, Elements)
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

    /// The sets of one kind, chosen by the type of its items.
    template <class TItem>
    const auto& SetsOf() const {
        if constexpr (std::is_same_v<TItem, Shared::SkinItems>) return Skins;
        else if constexpr (std::is_same_v<TItem, Shared::TopperItems>) return Toppers;
        else if constexpr (std::is_same_v<TItem, Shared::TrailItems>) return Trails;
        else return Wheels;
    }
    /// None for an item that the catalogue lacks.
    template <class TItem>
    std::optional<Shared::Rarity> FindRarity(TItem item) const {
        for (const auto& set : SetsOf<TItem>()) {
            for (const auto& cosmetic : set.Elements) {
                if (cosmetic.Item == item) return set.Rarity;
            }
        }
        return {};
    }

    std::vector<SkinCosmetic> GetAllSkins() const;
    std::vector<TopperCosmetic> GetAllToppers() const;
    std::vector<TrailCosmetic> GetAllTrails() const;
    std::vector<WheelCosmetic> GetAllWheels() const;

    /// Null when no set has that rarity. Of several sets only the first counts.
    const std::vector<SkinCosmetic>* GetSkinsByRarity(Shared::Rarity rarity) const;
    const std::vector<TopperCosmetic>* GetToppersByRarity(Shared::Rarity rarity) const;
    const std::vector<TrailCosmetic>* GetTrailsByRarity(Shared::Rarity rarity) const;
    const std::vector<WheelCosmetic>* GetWheelsByRarity(Shared::Rarity rarity) const;

    /// No sprite for an item that the catalogue, or the set of that rarity, lacks. Without such a set these throw std::logic_error.
    Sprite GetSkinIcon(Shared::SkinItems item) const;
    Sprite GetSkinIcon(Shared::Rarity rarity, Shared::SkinItems item) const;
    Sprite GetTopperIcon(Shared::TopperItems item) const;
    Sprite GetTopperIcon(Shared::Rarity rarity, Shared::TopperItems item) const;
    Sprite GetTrailIcon(Shared::TrailItems item) const;
    Sprite GetTrailIcon(Shared::Rarity rarity, Shared::TrailItems item) const;
    Sprite GetWheelIcon(Shared::WheelItems item) const;
    Sprite GetWheelIcon(Shared::Rarity rarity, Shared::WheelItems item) const;

    /// Common for an item that the catalogue lacks.
    Shared::Rarity GetRarityOfSkin(Shared::SkinItems item) const;
    Shared::Rarity GetRarityOfTopper(Shared::TopperItems item) const;
    Shared::Rarity GetRarityOfTrail(Shared::TrailItems item) const;
    Shared::Rarity GetRarityOfWheel(Shared::WheelItems item) const;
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
};

}  // namespace Larkspur::Core
