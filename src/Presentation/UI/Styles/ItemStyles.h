/*
 * Gives the things that players own their icons, titles and colours. Each style is a plain list of
 * entries whose fields are named in DESCRIBE, and its getters search that list by an enum value.
 * FindEntry gives a pointer that is null for a value without an entry, and serves where there is a
 * fallback; GetEntry gives the entry itself, and serves where one is expected. An icon or entry
 * returned by reference lives in the list, so it holds only as long as the list stays as it is.
 */
#pragma once
// Things that players own: currencies, boosters, boxes, parts of the van and what it wears.
#include "Core/Enums/LootBoxType.h"
#include "Core/Enums/UserSoftCurrencies.h"
#include "Core/ValueObjects/UpgradeData.h"
#include "Engine/Assets/Sprite.h"
#include "Engine/Text/Texts.h"
#include "Presentation/UI/Styles/Style.h"
#include "Shared/CosmeticItems.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Presentation::UI {

struct CurrencyStyle {
    struct Item {
        Core::UserSoftCurrencies Currency = Core::UserSoftCurrencies::Gem;
        Engine::Asset<Engine::Sprite> Icon;
        DESCRIBE(Item, Currency, Icon)
    };
    static constexpr const char* File = "currency";
    std::vector<Item> Items;
    DESCRIBE(CurrencyStyle, Items)

    const auto& GetIcon(Core::UserSoftCurrencies currency) const { return GetEntry(Items, &Item::Currency, currency).Icon; }
};

/// A booster by itself.
struct BoosterStyle {
    struct Item {
        Shared::BoosterType ItemType = Shared::BoosterType::TurboBoost;
        Engine::Asset<Engine::Sprite> Icon;
        DESCRIBE(Item, ItemType, Icon)
    };
    static constexpr const char* File = "booster";
    std::vector<Item> Items;
    DESCRIBE(BoosterStyle, Items)

    /// Without an icon for a type that has no entry.
    Item Get(Shared::BoosterType itemType) const {
        // The result is a copy, since the fallback is made on the spot and a reference to it would
        // not outlive the call. The fallback has the default ItemType, TurboBoost, whatever type
        // was asked for, so callers must go by its icon.
        const auto* found = FindEntry(Items, &Item::ItemType, itemType);
        return found ? *found : Item();
    }
};

/// A booster as a large round button.
struct BoosterShopStyle : BoosterStyle {
    // Hides the File of the base, so a list of the same form goes by another name; Items and Get
    // are inherited as they are.
    static constexpr const char* File = "booster-shop";
    DESCRIBE_DERIVED(BoosterShopStyle, BoosterStyle)
};

struct LootBoxStyle {
    struct LootBoxStyleItem {
        Core::LootBoxType LootBoxType = Core::LootBoxType::FreeBox;
        Engine::Asset<Engine::Sprite> CloseIcon, OpenIcon;
        DESCRIBE(LootBoxStyleItem, LootBoxType, CloseIcon, OpenIcon)
    };
    static constexpr const char* File = "loot-box";
    std::vector<LootBoxStyleItem> Items;
    DESCRIBE(LootBoxStyle, Items)

    /// A box that the game does not know any more looks like a common one.
    const LootBoxStyleItem& GetStyle(Core::LootBoxType lootBoxType) const {
        const auto* found = FindEntry(Items, &LootBoxStyleItem::LootBoxType, lootBoxType);
        // The list must have an entry for NewCommonBox, since this second search has no fallback
        // of its own.
        return found ? *found : GetEntry(Items, &LootBoxStyleItem::LootBoxType, Core::LootBoxType::NewCommonBox);
    }
};

struct CarPartStyle {
    // Some fields bear the name of their type, as CarFeature and Sprite do; the types are written
    // with their namespace to keep the two apart.
    struct CarPartStyleData {
        Core::CarFeature CarFeature = Core::CarFeature::Engine;
        Engine::Asset<Engine::Sprite> Sprite;
        Engine::Term Title, Effect;  // what it is, and what it does
        DESCRIBE(CarPartStyleData, CarFeature, Sprite, Title, Effect)
    };
    static constexpr const char* File = "car-part";
    std::vector<CarPartStyleData> Items;
    DESCRIBE(CarPartStyle, Items)

    const CarPartStyleData& Get(Core::CarFeature carFeature) const { return GetEntry(Items, &CarPartStyleData::CarFeature, carFeature); }
};

/// The tiles on which clothes for the van lie.
struct CosmeticStyle {
    struct RarityStyle {
        Shared::Rarity Rarity = Shared::Rarity::Common;
        Engine::Term Title;
        Engine::Asset<Engine::Sprite> Background;
        Engine::Colour Colour;  // of its tag
        DESCRIBE(RarityStyle, Rarity, Title, Background, Colour)
    };
    static constexpr const char* File = "cosmetic";
    std::vector<RarityStyle> Rarities;
    Engine::Colour UnlockedColor, LockedColor;  // of an item's picture
    Engine::Asset<Engine::Sprite> BonusBackground, LockedBackground;
    DESCRIBE(CosmeticStyle, Rarities, UnlockedColor, LockedColor, BonusBackground, LockedBackground)

    const auto& GetRarityBackground(Shared::Rarity rarity) const { return GetEntry(Rarities, &RarityStyle::Rarity, rarity).Background; }
    Engine::Colour GetRarityColour(Shared::Rarity rarity) const { return GetEntry(Rarities, &RarityStyle::Rarity, rarity).Colour; }
    // Gives the finished text, unlike ExclusiveVehicleStyle::GetName, which hands out the Term and
    // leaves the call of Text() to the caller.
    const std::string& GetRarityTitle(Shared::Rarity rarity) const { return GetEntry(Rarities, &RarityStyle::Rarity, rarity).Title.Text(); }
};

struct ExclusiveVehicleStyle {
    struct Item {
        Shared::ExclusiveGarageVehicles Vehicle = Shared::ExclusiveGarageVehicles::Halloween;
        Engine::Asset<Engine::Sprite> Icon;
        Engine::Term Name;
        DESCRIBE(Item, Vehicle, Icon, Name)
    };
    static constexpr const char* File = "exclusive-vehicle";
    std::vector<Item> Items;
    DESCRIBE(ExclusiveVehicleStyle, Items)

    const auto& GetIcon(Shared::ExclusiveGarageVehicles vehicle) const { return GetEntry(Items, &Item::Vehicle, vehicle).Icon; }
    const Engine::Term& GetName(Shared::ExclusiveGarageVehicles vehicle) const { return GetEntry(Items, &Item::Vehicle, vehicle).Name; }
};

}  // namespace Larkspur::Presentation::UI
