// Which reward the entries of the tables mean.
#include "Core/Entities/LiveOps.h"

#include "Core/GameDesign/CosmeticConfig.h"

namespace Larkspur::Core {

// Currencies come before boxes, each in table order; a day with neither gives an empty list.
std::vector<Reward> DailyReward::Gives() const {
    std::vector<Reward> rewards(CurrencyRewards.begin(), CurrencyRewards.end());
    rewards.insert(rewards.end(), LootBoxRewards.begin(), LootBoxRewards.end());
    return rewards;
}

// Amount counts for gems, coins and shards; a free box is always a single one.
Reward LadderRewardItem::Gives(const CosmeticConfig& catalogue) const {
    switch (RewardType) {
        case LadderRewardType::Gem: return CurrencyReward{UserSoftCurrencies::Gem, Amount};
        case LadderRewardType::Coin: return CurrencyReward{UserSoftCurrencies::Coin, Amount};
        case LadderRewardType::FreeBox: return LootBoxType::NewFreeBox;
        case LadderRewardType::EpicShard:
            if (const auto item = catalogue.FindItem(Id)) return ShardReward{*item, Amount};
    }
    // Reached when the catalogue does not find Id, as that case then falls out of the switch.
    throw std::logic_error(Engine::Format("the ladder has no {0} of \"{1}\"", RewardType, Id));
}

std::optional<Shared::Rarity> LuckyBrambleRewardItem::ShardRarity() const {
    if (RewardType == LuckyBrambleRewardType::CommonShard) return Shared::Rarity::Common;
    if (RewardType == LuckyBrambleRewardType::RareShard) return Shared::Rarity::Rare;
    return {};
}

// A drawn item is taken without a look at RewardType, so callers must pass none for a money entry.
Reward LuckyBrambleRewardItem::Gives(const std::optional<CosmeticItem>& shardsOf, const CosmeticConfig& catalogue) const {
    if (shardsOf) return ShardReward{*shardsOf, Amount};
    // The worth is per shard: 5 shards worth 20 each become 100 coins.
    if (const auto rarity = ShardRarity()) return CurrencyReward{UserSoftCurrencies::Coin, Amount * catalogue.GetShardWorth(*rarity)};
    // Shard types have returned above if they came without an item, so what is left is money:
    // gems, or else coins.
    return CurrencyReward{RewardType == LuckyBrambleRewardType::Gem ? UserSoftCurrencies::Gem : UserSoftCurrencies::Coin, Amount};
}

Reward RouteRewardDesign::Gives() const {
    switch (rewardType) {
        case RouteRewardType::Currency: return currencyReward;
        case RouteRewardType::Skin: return skinReward;
        case RouteRewardType::Topper: return topperReward;
        case RouteRewardType::Trail: return trailReward;
        case RouteRewardType::Wheel: return wheelReward;
        case RouteRewardType::Booster: return boosterReward;
        case RouteRewardType::LootBox: return lootBoxReward;
        // Depots count from 1 in the type but from 0 in the reward, so Depot3 gives index 2.
        case RouteRewardType::Depot1: return DepotReward{0};
        case RouteRewardType::Depot2: return DepotReward{1};
        case RouteRewardType::Depot3: return DepotReward{2};
    }
    // Every named type returns above; only a number outside the enum, such as 10, gets here.
    throw std::out_of_range("rewardType");
}

}  // namespace Larkspur::Core
