#pragma once
// Rewards, and the steps of everything that gives them: daily rewards, reward routes, the prize wheel, the ladder of advertisements and
// the endless challenge.
#include <string>
#include <variant>
#include <vector>

#include "Core/Enums/LootBoxType.h"
#include "Core/Enums/RewardEnums.h"
#include "Core/Enums/UserSoftCurrencies.h"
#include "Engine/Basics/Describe.h"
#include "Shared/CosmeticItems.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Core {

struct CurrencyReward {
    UserSoftCurrencies Currency = UserSoftCurrencies::Gem;
    int Amount = 0;
    DESCRIBE(CurrencyReward, Currency, Amount)
};

struct BoosterReward {
    Shared::BoosterType Booster = Shared::BoosterType::TurboBoost;
    int Amount = 1;
    DESCRIBE(BoosterReward, Booster, Amount)
};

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
};

struct LadderRewardItem {
    LadderRewardType RewardType = LadderRewardType::Gem;
    int Amount = 0;
    std::string Id;  // set before the steps are shown: which epic item the shards are of, else the type's name
    DESCRIBE(LadderRewardItem, RewardType, Amount, Id)
};

struct LuckyBrambleRewardItem {
    LuckyBrambleItems Item = LuckyBrambleItems::Item1;
    LuckyBrambleRewardType RewardType = LuckyBrambleRewardType::Coin;
    int Amount = 0;
    int Percentage = 0;  // how likely, against the others
    DESCRIBE(LuckyBrambleRewardItem, Item, RewardType, Amount, Percentage)
};

/// Where the prize wheel stopped, and for shards the item they are of.
struct LuckyBrambleAwardResult {
    LuckyBrambleItems Item = LuckyBrambleItems::Item1;
    std::variant<std::monostate, Shared::SkinItems, Shared::TopperItems, Shared::TrailItems, Shared::WheelItems> AwardedItemType;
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
