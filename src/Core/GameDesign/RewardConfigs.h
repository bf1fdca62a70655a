#pragma once
// The tables of what the game gives away: every day, along the reward routes, on the prize wheel, for films, after a delivery and for
// good places in the endless challenge.
#include <algorithm>
#include <stdexcept>
#include <string>
#include <vector>

#include "Core/Entities/LiveOps.h"

namespace Larkspur::Core {

struct DailyRewardConfig {
    std::vector<DailyReward> DailyRewards;  // of the days 1 to 7
    DESCRIBE(DailyRewardConfig, DailyRewards)

    /// Throws std::logic_error for a day without an entry.
    const DailyReward& GetDay(int day) const {
        const auto found = std::ranges::find(DailyRewards, day, &DailyReward::Day);
        if (found == DailyRewards.end()) throw std::logic_error("there is no daily reward for day " + std::to_string(day));
        return *found;
    }
};

/// A step of the first two opens at the game level of its place.
struct RouteRewardConfig {
    static constexpr int LevelsPerDepot = 10;

    std::vector<RouteRewardDesign> FreeRoute, VipRoute, DepotRewards;
    DESCRIBE(RouteRewardConfig, FreeRoute, VipRoute, DepotRewards)
};

/// Rewards for one film after another.
struct LadderConfig {
    std::vector<LadderRewardItem> RewardItems;
    int CoolDownTime = 4;  // hours until it starts again
    DESCRIBE(LadderConfig, RewardItems, CoolDownTime)
};

/// The prize wheel.
struct LuckyBrambleConfig {
    std::vector<LuckyBrambleRewardItem> RewardItems;
    DESCRIBE(LuckyBrambleConfig, RewardItems)
};

struct EndlessRewardConfig {
    static constexpr int PlacesInRules = 5;  // whose coins the challenge's page of rules shows

    std::vector<EndlessReward> Rewards;
    DESCRIBE(EndlessRewardConfig, Rewards)

    int GetCoins(int position) const {
        int coins = 0;
        for (const auto& reward : Rewards) {
            if (reward.Position == position && reward.ItemType == EndlessRewardType::Coin) coins += reward.CoinAmount;
        }
        return coins;
    }
};

/// A slot of the machine on the delivery screen.
struct SlotItemConfig {
    std::vector<Core::SlotMachineRewardType> SlotMachineRewardType;  // one of them is drawn, each as likely
    int RewardAmount = 0;
    float Weight = 10;
    DESCRIBE(SlotItemConfig, SlotMachineRewardType, RewardAmount, Weight)
};

struct SlotItemConfigs {
    std::vector<SlotItemConfig> Items;
    DESCRIBE(SlotItemConfigs, Items)
};

/// The first set serves until a second booster is unlocked, and so on.
struct SlotMachineRewardConfig {
    std::vector<SlotItemConfigs> Items;
    DESCRIBE(SlotMachineRewardConfig, Items)
};

}  // namespace Larkspur::Core
