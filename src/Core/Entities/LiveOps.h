#pragma once
// The steps of everything that gives rewards: daily rewards, reward routes, the prize wheel, the ladder of advertisements and
// the endless challenge.
#include <optional>
#include <string>
#include <vector>

#include "Core/Entities/Reward.h"
#include "Core/Enums/RewardEnums.h"

namespace Larkspur::Core {

struct CosmeticConfig;

/// Pieces of a cosmetic: enough of them become the item.
template <class TItem>
struct CosmeticShard {
    TItem Item{};
    int Amount = 0;
    DESCRIBE(CosmeticShard, Item, Amount)
};
using SkinShard = CosmeticShard<Shared::SkinItems>;
using TopperShard = CosmeticShard<Shared::TopperItems>;
using TrailShard = CosmeticShard<Shared::TrailItems>;
using WheelShard = CosmeticShard<Shared::WheelItems>;

struct DailyReward {
    int Day = 0;  // 1 to 7
    std::vector<CurrencyReward> CurrencyRewards;
    std::vector<LootBoxType> LootBoxRewards;
    DESCRIBE(DailyReward, Day, CurrencyRewards, LootBoxRewards)
    std::vector<Reward> Gives() const;
};

struct LadderRewardItem {
    LadderRewardType RewardType = LadderRewardType::Gem;
    int Amount = 0;
    std::string Id;  // set before the steps are shown: which epic item the shards are of, else the type's name
    DESCRIBE(LadderRewardItem, RewardType, Amount, Id)
    /// Throws std::logic_error for shards of an item that the catalogue lacks.
    Reward Gives(const CosmeticConfig& catalogue) const;
};

struct LuckyBrambleRewardItem {
    LuckyBrambleItems Item = LuckyBrambleItems::Item1;
    LuckyBrambleRewardType RewardType = LuckyBrambleRewardType::Coin;
    int Amount = 0;
    int Percentage = 0;  // how likely, against the others
    DESCRIBE(LuckyBrambleRewardItem, Item, RewardType, Amount, Percentage)
    /// None for money.
    std::optional<Shared::Rarity> ShardRarity() const;
    /// Shards are of the item that was drawn. Without one the player has all of them already, and gets what they are worth.
    Reward Gives(const std::optional<CosmeticItem>& shardsOf, const CosmeticConfig& catalogue) const;
};

/// Where the prize wheel stopped, and for shards the item they are of.
struct LuckyBrambleAwardResult {
    LuckyBrambleItems Item = LuckyBrambleItems::Item1;
    std::optional<CosmeticItem> AwardedItemType;
};

/// For a place on the leaderboard of the endless challenge.
struct EndlessReward {
    EndlessRewardType ItemType = EndlessRewardType::Skin;
    int CoinAmount = 0;
    Shared::SkinItems Skin = Shared::SkinItems::DefaultSkin;
    int Position = 0;
    DESCRIBE(EndlessReward, ItemType, CoinAmount, Skin, Position)
};

/// A step of a reward route. Only the field of its type counts.
struct RouteRewardDesign {
    RouteRewardType rewardType = RouteRewardType::Currency;
    CurrencyReward currencyReward;
    Shared::SkinItems skinReward{};
    Shared::TopperItems topperReward{};
    Shared::TrailItems trailReward{};
    Shared::WheelItems wheelReward{};
    BoosterReward boosterReward;
    LootBoxType lootBoxReward = LootBoxType::FreeBox;
    DESCRIBE(RouteRewardDesign, rewardType, currencyReward, skinReward, topperReward, trailReward, wheelReward, boosterReward, lootBoxReward)
    Reward Gives() const;
};

/// How far the player is with a step.
struct UserRouteReward {
    int RouteIndex = 0;   // on its route; a free or VIP step opens at this game level
    int RouteNumber = 0;  // as shown
    Core::RouteState RouteState = Core::RouteState::Locked;
    DESCRIBE(UserRouteReward, RouteIndex, RouteNumber, RouteState)
};

struct RouteReward {
    RouteRewardDesign Design;
    UserRouteReward User;
    DESCRIBE(RouteReward, Design, User)
};

}  // namespace Larkspur::Core
