#pragma once
#include <optional>
#include <string>
#include <vector>

#include "Core/Entities/DailyRewardData.h"
#include "Core/Entities/LiveOps.h"
#include "Engine/Time/DateTime.h"

namespace Larkspur::Core {

/// Where the player stands on the ladder of rewarded advertisements.
struct LadderData {
    Engine::DateTime LadderUsageTime;  // when this climb began
    int LadderRewardIndex = 0;         // the next step
    std::optional<std::string> FourthRewardId;  // the item that this climb's epic shards are of
    DESCRIBE(LadderData, LadderUsageTime, LadderRewardIndex, FourthRewardId)
};

/// The best place in a weekly challenge that was paid.
struct PaidEndlessPlace {
    int Position = 0;
    Engine::CalendarTime ChallengeEnd;  // tells one week from another
    DESCRIBE(PaidEndlessPlace, Position, ChallengeEnd)
};

/// What the features that come back every few hours remember. Times are UTC; the earliest moment is never.
struct UserLiveOps {
    Engine::DateTime LastLuckyBrambleUsageTime;
    int LuckyBrambleUsageCount = 0;  // spins since the wheel was last free
    Core::LadderData LadderData;
    std::vector<UserRouteReward> FreeRouteRewards;
    std::vector<UserRouteReward> VipRouteRewards;
    std::vector<UserRouteReward> DepotRouteRewards;
    Engine::DateTime LastFreeBoxObtainTime;
    int LootBoxCycleCounter = 0;      // the next entry of the cycle of lost boxes
    int LootBoxCycleRepeatTimes = 0;  // how often it has begun again
    int LootBoxCounter = 0;           // lost boxes claimed
    bool StarterOfferPurchased = false;
    bool MagicOfferPurchased = false;
    std::optional<DailyRewardData> DailyReward;  // none in saves from the time when it stood beside them
    std::optional<Core::PaidEndlessPlace> PaidEndlessPlace;
    std::vector<Core::PaidEndlessPlace> PaidInOtherWeeks;  // the last few: a changed clock leads away from a week and back
    std::vector<EndlessReward> UntoldEndlessRewards;       // paid right after a run; the board tells of them
    static constexpr Engine::DateTime LostFreeEndlessPlayingTime{};  // no feature uses it; stored documents have it
    DESCRIBE(UserLiveOps, LastLuckyBrambleUsageTime, LuckyBrambleUsageCount, LadderData, FreeRouteRewards, VipRouteRewards, DepotRouteRewards,
             LastFreeBoxObtainTime, LootBoxCycleCounter, LootBoxCycleRepeatTimes, LootBoxCounter, StarterOfferPurchased, MagicOfferPurchased,
             DailyReward, PaidEndlessPlace, PaidInOtherWeeks, UntoldEndlessRewards, LostFreeEndlessPlayingTime)

    /// In the challenge with this end; 0 while nothing was paid.
    int GetPaidEndlessPosition(Engine::DateTime challengeEnd) const;
    void SetPaidEndlessPosition(int position, Engine::DateTime challengeEnd);
    /// Coins are told of in one sum.
    void AddUntoldEndlessReward(const EndlessReward& reward);
};

}  // namespace Larkspur::Core
