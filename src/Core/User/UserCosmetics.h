/*
 * Keeps a list of owned items, a list of new ones and one worn item for each of four kinds, and
 * chooses among them at compile time. A new item enters the owned and the new list together;
 * putting it on takes it out of the new list, and it has to be owned before that. Shards are
 * counted apart, in lists that are chosen in the same way.
 */
#pragma once
// What the player owns and wears, and the shards collected towards more. An item's type says its kind: the same operation serves skins,
// toppers, trails and wheels.
#include <algorithm>
#include <tuple>
#include <vector>

#include "Core/Entities/LiveOps.h"
#include "Core/ValueObjects/CosmeticSet.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Core {

/// Whether the player has pressed "tap to unlock" for a kind and rarity.
struct CosmeticsUnlockData {
    Shared::Rarity Rarity = Shared::Rarity::Common;
    Shared::CosmeticType CosmeticType = Shared::CosmeticType::None;
    bool TapToUnlockPressed = false;
    DESCRIBE(CosmeticsUnlockData, Rarity, CosmeticType, TapToUnlockPressed)
};

struct UserCosmetics {
    // Error means that the item isn't owned; after either of the others it is the one worn.
    enum class EquipCosmeticResult { Error, Success, AlreadyEquipped };

    std::vector<Shared::SkinItems> OwnedSkins;
    std::vector<Shared::TopperItems> OwnedToppers;
    std::vector<Shared::TrailItems> OwnedTrails;
    std::vector<Shared::WheelItems> OwnedWheels;
    std::vector<Shared::ExclusiveGarageVehicles> OwnedExclusiveVehicles;
    std::vector<Shared::SkinItems> NewSkins;  // not worn since they were obtained
    std::vector<Shared::TopperItems> NewToppers;
    std::vector<Shared::TrailItems> NewTrails;
    std::vector<Shared::WheelItems> NewWheels;
    Shared::SkinItems EquippedSkin = Shared::SkinItems::DefaultSkin;
    Shared::TopperItems EquippedTopper = Shared::TopperItems::DefaultTopper;
    Shared::TrailItems EquippedTrail = Shared::TrailItems::DefaultTrail;
    Shared::WheelItems EquippedWheel = Shared::WheelItems::DefaultWheel;
    std::vector<CosmeticsUnlockData> UnlockData;
    DESCRIBE(UserCosmetics, OwnedSkins, OwnedToppers, OwnedTrails, OwnedWheels, OwnedExclusiveVehicles, NewSkins, NewToppers, NewTrails,
             NewWheels, EquippedSkin, EquippedTopper, EquippedTrail, EquippedWheel, UnlockData)

    template <class TItem>
    std::vector<TItem>& GetOwnedCosmetics() { return std::get<std::vector<TItem>&>(std::tie(OwnedSkins, OwnedToppers, OwnedTrails, OwnedWheels)); }
    // std::tie makes a tuple of references and std::get picks the one of the wanted type:
    // TopperItems gives NewToppers. The four item types have to differ, or this doesn't compile.
    template <class TItem>
    std::vector<TItem>& GetNewCosmetics() { return std::get<std::vector<TItem>&>(std::tie(NewSkins, NewToppers, NewTrails, NewWheels)); }
    CosmeticSet EquippedSet() const { return {EquippedSkin, EquippedTopper, EquippedTrail, EquippedWheel}; }
    // The cast lets the const form share the lookup of the other one. The list goes out as const,
    // so nothing is changed through it.
    template <class TItem>
    const std::vector<TItem>& GetOwnedCosmetics() const { return const_cast<UserCosmetics&>(*this).GetOwnedCosmetics<TItem>(); }
    template <class TItem>
    const std::vector<TItem>& GetNewCosmetics() const { return const_cast<UserCosmetics&>(*this).GetNewCosmetics<TItem>(); }
    // Gives a copy, while the form below gives a reference that EquipCosmetic writes through.
    template <class TItem>
    TItem GetEquippedCosmetic() const { return const_cast<UserCosmetics&>(*this).GetEquippedCosmetic<TItem>(); }
    template <class TItem>
    TItem& GetEquippedCosmetic() { return std::get<TItem&>(std::tie(EquippedSkin, EquippedTopper, EquippedTrail, EquippedWheel)); }

    /// False for an item that is owned already. A new one counts as new until it is worn.
    template <class TItem>
    bool AddToOwnedCosmetics(TItem item) {
        auto& owned = GetOwnedCosmetics<TItem>();
        if (std::ranges::find(owned, item) != owned.end()) {
            Engine::LogWarning("The user already owned the {0}: {1}", Engine::EnumTypeName<TItem>(), item);
            return false;
        }
        owned.push_back(item);
        // Comes after the check for duplicates, so an item enters both lists once and
        // EquipCosmetic has a single entry to erase.
        GetNewCosmetics<TItem>().push_back(item);
        return true;
    }

    template <class TItem>
    EquipCosmeticResult EquipCosmetic(TItem item) {
        const auto& owned = GetOwnedCosmetics<TItem>();
        // Ownership is asked before what is worn: an item that is missing from the owned list
        // answers Error even if it is the equipped one.
        if (std::ranges::find(owned, item) == owned.end()) {
            Engine::LogError("Error: Cannot equip the skin: The user doesn't own {0}: {1}", Engine::EnumTypeName<TItem>(), item);
            return EquipCosmeticResult::Error;
        }
        auto& equipped = GetEquippedCosmetic<TItem>();
        // Leaves before the new list is touched, so only a change of what is worn ends an item's
        // time as new.
        if (equipped == item) return EquipCosmeticResult::AlreadyEquipped;
        equipped = item;
        auto& isNew = GetNewCosmetics<TItem>();
        if (const auto found = std::ranges::find(isNew, item); found != isNew.end()) isNew.erase(found);
        return EquipCosmeticResult::Success;
    }

    /// With everything that the vehicle wears.
    void AddToOwnedExclusives(Shared::ExclusiveGarageVehicles exclusiveVehicle, const CosmeticSet& cosmeticSet);
    // Call it after the pieces were added. One that isn't owned is logged and left off, and the
    // others are still put on.
    void EquipExclusiveCosmetics(const CosmeticSet& cosmeticSet);

    bool IsUnlocked(Shared::CosmeticType cosmeticType, Shared::Rarity rarity) const;
};

// An item has no entry until its first increase, and reads as 0 until then.
struct UserShards {
    std::vector<SkinShard> SkinShards;
    std::vector<TopperShard> TopperShards;
    std::vector<TrailShard> TrailShards;
    std::vector<WheelShard> WheelShards;
    DESCRIBE(UserShards, SkinShards, TopperShards, TrailShards, WheelShards)

    template <class TItem>
    int GetCosmeticShardsAmount(TItem item) const {
        // Chosen by element type, so SkinShard and the other three have to be the same types as
        // CosmeticShard of their items.
        const auto& shards = std::get<const std::vector<CosmeticShard<TItem>>&>(std::tie(SkinShards, TopperShards, TrailShards, WheelShards));
        const auto found = std::ranges::find(shards, item, &CosmeticShard<TItem>::Item);
        return found == shards.end() ? 0 : found->Amount;
    }

    // The first increase makes the entry: 5 gives {item, 5}, and 3 more make it 8. The amount is
    // added as given, so its range is up to the caller.
    template <class TItem>
    void IncreaseCosmeticShards(TItem item, int increaseAmount) {
        auto& shards = std::get<std::vector<CosmeticShard<TItem>>&>(std::tie(SkinShards, TopperShards, TrailShards, WheelShards));
        const auto found = std::ranges::find(shards, item, &CosmeticShard<TItem>::Item);
        if (found == shards.end()) shards.push_back({item, increaseAmount});
        else found->Amount += increaseAmount;
    }
};

}  // namespace Larkspur::Core
