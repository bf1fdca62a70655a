/*
 * Remembers the endless position that was paid for each of the last few weeks, and gathers rewards
 * still to be told.
 */
#include "Core/User/UserLiveOps.h"

#include <algorithm>

namespace Larkspur::Core {

int UserLiveOps::GetPaidEndlessPosition(Engine::DateTime challengeEnd) const {
    if (PaidEndlessPlace && PaidEndlessPlace->ChallengeEnd == challengeEnd) return PaidEndlessPlace->Position;
    const auto place = std::ranges::find(PaidInOtherWeeks, challengeEnd, &Core::PaidEndlessPlace::ChallengeEnd);
    return place == PaidInOtherWeeks.end() ? 0 : place->Position;
}

void UserLiveOps::SetPaidEndlessPosition(int position, Engine::DateTime challengeEnd) {
    constexpr std::size_t kept = 4;
    if (PaidEndlessPlace) PaidInOtherWeeks.push_back(*PaidEndlessPlace);
    // Runs after the current place has joined the list, so one for the same week goes too and no
    // week stands in both.
    std::erase_if(PaidInOtherWeeks, [&](const auto& place) { return place.ChallengeEnd == challengeEnd; });
    // The oldest is in front: when a fifth joins, the first leaves.
    if (PaidInOtherWeeks.size() > kept) PaidInOtherWeeks.erase(PaidInOtherWeeks.begin());
    PaidEndlessPlace = {position, challengeEnd};
}

void UserLiveOps::AddUntoldEndlessReward(const EndlessReward& reward) {
    const auto coins = std::ranges::find(UntoldEndlessRewards, EndlessRewardType::Coin, &EndlessReward::ItemType);
    // With 50 coins waiting, 30 more make one entry of 80.
    if (reward.ItemType != EndlessRewardType::Coin || coins == UntoldEndlessRewards.end()) UntoldEndlessRewards.push_back(reward);
    else coins->CoinAmount += reward.CoinAmount;
}

}  // namespace Larkspur::Core
