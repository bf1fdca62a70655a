#pragma once
// Kinds of rewards. Design tables and saves hold the numbers of some: never renumber. A thing has the same name in all of them.
#include <optional>

#include "Engine/Basics/Enum.h"
#include "Shared/CosmeticItems.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Core {

/// What a reward's picture and name are chosen by.
DEFINE_ENUM(RewardType, Gem = 0, Coin = 1, EpicShard = 2, CommonShard = 3, RareShard = 4, TurboBoost = 5, JumpGlide = 6, MonsterMini = 7,
            StackFreeze = 8)

DEFINE_ENUM(RewardItems, DailyRewardDay1Reward = 0, DailyRewardDay2Reward = 1, DailyRewardDay3Reward = 2, DailyRewardDay4Reward = 3,
            DailyRewardDay5Reward = 4, DailyRewardDay6Reward = 5, DailyRewardDay7Reward = 6, LevelUpReward = 7, LootReward = 8, PowerUpReward = 9)

DEFINE_ENUM(SlotMachineRewardType, Coin = 0, TurboBoost = 10, JumpGlide = 20, MonsterMini = 30, StackFreeze = 40, CommonShard = 50,
            RareShard = 60, EpicShard = 70)

/// The segments of the prize wheel.
DEFINE_ENUM(LuckyBrambleItems, Item1 = 1, Item2 = 2, Item3 = 3, Item4 = 4, Item5 = 5, Item6 = 6, Item7 = 7, Item8 = 8)
DEFINE_ENUM(LuckyBrambleRewardType, Coin = 0, Gem = 1, CommonShard = 2, RareShard = 3)

DEFINE_ENUM(LadderRewardType, Gem = 0, Coin = 1, FreeBox = 2, EpicShard = 3)

DEFINE_ENUM(EndlessRewardType, Skin = 0, Coin = 1)

/// The tracks of the reward routes, what a step gives, and how far the player is with it.
DEFINE_ENUM(VipRewardType, Free = 0, Vip = 1, Depot = 2)
DEFINE_ENUM(RouteRewardType, Currency = 0, Skin = 1, Topper = 2, Trail = 3, Wheel = 4, Booster = 5, LootBox = 6, Depot1 = 7, Depot2 = 8, Depot3 = 9)
DEFINE_ENUM(RouteState, Locked = 0, Unlocked = 1, Claimed = 2)

/// None for a prize that is no booster.
inline std::optional<Shared::BoosterType> BoosterOf(SlotMachineRewardType rewardType) {
    return Engine::EnumFromName<Shared::BoosterType>(Engine::EnumName(rewardType));
}

/// Of the skin that the shards are for; none for other prizes.
inline std::optional<Shared::Rarity> ShardRarityOf(SlotMachineRewardType rewardType) {
    switch (rewardType) {
        case SlotMachineRewardType::CommonShard: return Shared::Rarity::Common;
        case SlotMachineRewardType::RareShard: return Shared::Rarity::Rare;
        case SlotMachineRewardType::EpicShard: return Shared::Rarity::Epic;
        default: return {};
    }
}

}  // namespace Larkspur::Core
