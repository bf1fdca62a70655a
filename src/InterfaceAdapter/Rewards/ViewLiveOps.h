#pragma once
// The rewards that the home screen offers: the daily one, the ladder, the boxes that wait, the prize wheel.
#include "Core/Entities/Reward.h"
#include "Core/Enums/RewardEnums.h"
#include "InterfaceAdapter/Rewards/LootBoxViewModel.h"

namespace Larkspur::InterfaceAdapter {

struct RewardDetails {
    Core::RewardItems Type = Core::RewardItems::DailyRewardDay1Reward;
    std::vector<Core::Reward> Gifts;  // all that the day brings
};

struct ViewDailyReward {
    int Day = 0;  // 1 to 7
    bool IsClaimed = false;
    RewardDetails Details;
};

/// A step of the ladder of advertisements.
struct ViewLadderReward {
    Core::LadderRewardType RewardType = Core::LadderRewardType::Gem;
    int Amount = 0;
    int OwnedAmount = 0;  // before it
    int Index = 0;
    std::string Id;  // which epic item the shards are of, else the type's name
    Core::Reward Reward;
};

struct ViewLadder {
    std::vector<ViewLadderReward> Rewards;
    int AvailableIndex = 0;  // the next step; the number of steps when all are done
};

/// A segment of the prize wheel.
struct ViewLuckyBrambleReward {
    Core::LuckyBrambleItems Item = Core::LuckyBrambleItems::Item1;
    int Amount = 0;
};

struct ViewLiveOps {
    std::vector<ViewDailyReward> DailyRewards;
    int DailyRewardDay = 0;  // the day that can be claimed now, or 0
    bool DailyRewardAvailable = false;
    Engine::DateTime DailyRewardTime;  // at which it was; whoever claims says so
    bool IsShowLootBoxTutorial = false;
    std::vector<ViewLadderReward> LadderRewards;
    int AvailableLadderIndex = 0;
    std::vector<ViewLootBox> ReadyLootBoxes;
    bool IsFreeBoxButtonEnabled = false;
};

}  // namespace Larkspur::InterfaceAdapter
