#pragma once
// What loot boxes can hold. A box makes all of its rolls; a roll draws one of its items by weight.
#include <map>
#include <memory>
#include <variant>
#include <vector>

#include "Core/Enums/LootBoxType.h"
#include "Core/Enums/UserSoftCurrencies.h"
#include "Engine/Data/Reading.h"
#include "Engine/Math/Random.h"
#include "Shared/CosmeticItems.h"

namespace Larkspur::Core {

struct LootBoxRollItemRef;

/// A random cosmetic of this kind that the player does not own yet.
struct CosmeticRollItem {
    Shared::CosmeticType CosmeticType = Shared::CosmeticType::None;
    DESCRIBE(CosmeticRollItem, CosmeticType)
};

/// Shards of a random cosmetic that the player does not own yet.
struct CosmeticShardRollItem {
    Shared::Rarity Rarity = Shared::Rarity::Common;
    int Amount = 0;
    bool IsGuaranteed = false;  // instead: all the shards that the cosmetic nearest to completion still misses
    DESCRIBE(CosmeticShardRollItem, Rarity, Amount, IsGuaranteed)
};

struct CurrencyLootBoxRollItem {
    UserSoftCurrencies Currency = UserSoftCurrencies::Coin;
    int Amount = 0;
    DESCRIBE(CurrencyLootBoxRollItem, Currency, Amount)
};

struct ExclusiveGarageRollItem {
    Shared::ExclusiveGarageVehicles Vehicle = Shared::ExclusiveGarageVehicles::Halloween;
    DESCRIBE(ExclusiveGarageRollItem, Vehicle)
};

struct SkinRollItem {
    Shared::SkinItems Skin = Shared::SkinItems::DefaultSkin;
    DESCRIBE(SkinRollItem, Skin)
};

struct TopperRollItem {
    Shared::TopperItems Topper = Shared::TopperItems::DefaultTopper;
    DESCRIBE(TopperRollItem, Topper)
};

struct TrailRollItem {
    Shared::TrailItems Trail = Shared::TrailItems::DefaultTrail;
    DESCRIBE(TrailRollItem, Trail)
};

struct WheelRollItem {
    Shared::WheelItems Wheel = Shared::WheelItems::DefaultWheel;
    DESCRIBE(WheelRollItem, Wheel)
};

/// Draws again, among these; none of them may draw again itself.
struct MultiRollItem {
    std::vector<LootBoxRollItemRef> SubRolls;
    DESCRIBE(MultiRollItem, SubRolls)
};

using LootBoxRollItem = std::variant<CurrencyLootBoxRollItem, CosmeticShardRollItem, CosmeticRollItem, SkinRollItem, TopperRollItem, TrailRollItem,
                                     WheelRollItem, ExclusiveGarageRollItem, MultiRollItem>;

/// In files: the item's members, its type under "RollItem", and its "Weight".
struct LootBoxRollItemRef {
    LootBoxRollItem RollItem;
    int Weight = 1;
    bool operator==(const LootBoxRollItemRef&) const = default;
};
void ReadValue(Engine::DataReader& reader, const Engine::Value& value, LootBoxRollItemRef& out);

/// Draws one by weight, and once more if it is a MultiRollItem. Throws std::invalid_argument for no items or negative weights,
/// std::logic_error for weights that are all 0 or a MultiRollItem in another.
const LootBoxRollItem& DrawRollItem(const std::vector<LootBoxRollItemRef>& items, Engine::Random random = {});

struct LootBoxRoll {
    std::vector<LootBoxRollItemRef> Items;
};

struct LootBoxRollRef {
    std::shared_ptr<const LootBoxRoll> Roll;  // boxes share them
    int Weight = 1;                           // plays no part: every roll is made
};

struct LootBoxDesign {
    Core::LootBoxType LootBoxType = LootBoxType::FreeBox;
    std::vector<LootBoxRollRef> Rolls;
    bool HasAds = false;  // plays no part: all of a box is given, without an advertisement
};

struct LootBoxConfig {
    static constexpr int StarsForLostBox = 3;  // as its dialog says in words

    std::vector<LootBoxDesign> LootBoxes;
    int FreeBoxIntervalHours = 0;                 // between two free boxes of the shop
    std::vector<LootBoxType> LootBoxRewardCycle;  // what stars buy, again and again. Saves hold a place in it: never shorten it

    /// Null for a type without a design.
    const LootBoxDesign* GetLootBox(LootBoxType lootBoxType) const;
};

/// In files the rolls stand under "Rolls" by name, and each box lists the names of its own.
void ReadValue(Engine::DataReader& reader, const Engine::Value& value, LootBoxConfig& out);

}  // namespace Larkspur::Core
