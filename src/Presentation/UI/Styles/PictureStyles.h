/*
 * Turns characters, package types, shop items and upgrade levels into the sprites and texts that
 * stand for them. Each style is a list of entries that pair a key with a look, and its getters
 * search that list by key. A gap is never fatal here: the three sprite styles log a warning and
 * hand out an empty asset, while the upgrade style falls back on its authored default without a
 * word in the log.
 */
#pragma once
// Pictures of people, parcels and goods, and the button of an upgrade's level.
#include "Core/GameDesign/CharacterConfig.h"
#include "Core/ValueObjects/ShopProduct.h"
#include "Engine/Basics/Log.h"
#include "Engine/Text/Texts.h"
#include "Presentation/UI/Styles/Style.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Presentation::UI {

// Both sprites of a character sit in one entry, so a missing entry costs the full-body and the
// half-body picture alike, each with its own warning when it is asked for.
struct CharacterStyle {
    struct CharacterSpriteData {
        Core::CharacterType CharacterType = Core::CharacterType::BoyHulkett;
        Engine::Asset<Engine::Sprite> FullBodySprite, HalfBodySprite;
        DESCRIBE(CharacterSpriteData, CharacterType, FullBodySprite, HalfBodySprite)
    };
    static constexpr const char* File = "character";
    static constexpr const char* RepetitionMistake = "Duplicate CharacterType found: {0}. Please ensure each CharacterType is unique.";
    std::vector<CharacterSpriteData> CharacterSpriteDataArray;
    DESCRIBE(CharacterStyle, CharacterSpriteDataArray)

    // None, and a warning in the log, without an entry.
    Engine::Asset<Engine::Sprite> GetFullBodySprite(Core::CharacterType characterType) const {
        if (const auto* found = FindEntry(CharacterSpriteDataArray, &CharacterSpriteData::CharacterType, characterType)) return found->FullBodySprite;
        // A miss is not remembered: a view that asks again at each redraw logs the warning each
        // time.
        Engine::LogWarning("No full-body sprite found for character type: {0}", characterType);
        return {};
    }
    Engine::Asset<Engine::Sprite> GetHalfBodySprite(Core::CharacterType characterType) const {
        if (const auto* found = FindEntry(CharacterSpriteDataArray, &CharacterSpriteData::CharacterType, characterType)) return found->HalfBodySprite;
        Engine::LogWarning("No half-body sprite found for character type: {0}", characterType);
        return {};
    }
};

// StyleRules requires an entry for every package type, so the warning below is a second net for
// data that did not go through that check.
struct DeliverablePackageStyle {
    struct PackageStylePair {
        Shared::PackageType deliveryPackageType = Shared::PackageType::Cube;
        Engine::Asset<Engine::Sprite> PackageSprite;
        DESCRIBE(PackageStylePair, deliveryPackageType, PackageSprite)
    };
    static constexpr const char* File = "deliverable-package";
    static constexpr const char* RepetitionMistake = "Duplicate PackageType found: {0}. Please ensure each PackageType is unique.";
    std::vector<PackageStylePair> PackageStylePairs;
    DESCRIBE(DeliverablePackageStyle, PackageStylePairs)

    /// None, and a warning in the log, without an entry.
    Engine::Asset<Engine::Sprite> GetSpriteForPackageType(Shared::PackageType deliveryPackageType) const {
        if (const auto* found = FindEntry(PackageStylePairs, &PackageStylePair::deliveryPackageType, deliveryPackageType)) return found->PackageSprite;
        Engine::LogWarning("No sprite found for package type: {0}", deliveryPackageType);
        return {};
    }
};

// StyleRules asks for a picture here only for products shown in the shop and for starter packs.
// For other products a miss can happen even with data that passes the check.
struct ShopItemImageStyle {
    struct ShopItemSpritePair {
        Core::ShopItems ShopItem = Core::ShopItems::Unknown;
        Engine::Asset<Engine::Sprite> Sprite;
        DESCRIBE(ShopItemSpritePair, ShopItem, Sprite)
    };
    static constexpr const char* File = "shop-item-image";
    static constexpr const char* RepetitionMistake = "Duplicate ShopItem found: {0} at index {1}. Please remove the duplicate.";
    std::vector<ShopItemSpritePair> itemSpriteMap;
    DESCRIBE(ShopItemImageStyle, itemSpriteMap)

    /// None, and a warning in the log, without an entry.
    Engine::Asset<Engine::Sprite> GetSpriteForShopItem(Core::ShopItems shopItem) const {
        if (const auto* found = FindEntry(itemSpriteMap, &ShopItemSpritePair::ShopItem, shopItem)) return found->Sprite;
        Engine::LogWarning("No sprite found for ShopItem: {0}", shopItem);
        return {};
    }
};

// StyleRules does not look for gaps here, because levels without an entry share DefaultStyle.
struct UpgradeStyle {
    struct UpgradeStyleData {
        Engine::Term UnlocksAtText, UnlockedText;
        Engine::Asset<Engine::Sprite> ButtonSprite;
        DESCRIBE(UpgradeStyleData, UnlocksAtText, UnlockedText, ButtonSprite)
    };
    struct UpgradeStyleItem {
        int Level = 0;
        UpgradeStyleData Style;
        DESCRIBE(UpgradeStyleItem, Level, Style)
    };
    static constexpr const char* File = "upgrade";
    std::vector<UpgradeStyleItem> UpgradeStyles;
    UpgradeStyleData DefaultStyle;
    DESCRIBE(UpgradeStyle, UpgradeStyles, DefaultStyle)

    const UpgradeStyleData& GetStyle(int level) const {
        // Levels are matched exactly, with no search for the nearest lower one. With entries for 1
        // and 5, level 5 gets its own style, and level 3 gets DefaultStyle, not the style of level
        // 1.
        const auto* found = FindEntry(UpgradeStyles, &UpgradeStyleItem::Level, level);
        // Both branches are members of the same type, so this yields a reference into the style
        // object and copies nothing. A temporary in either branch would leave the caller with a
        // dangling reference.
        return found ? found->Style : DefaultStyle;
    }
};

}  // namespace Larkspur::Presentation::UI
