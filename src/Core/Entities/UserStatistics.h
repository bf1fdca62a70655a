#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "Engine/Basics/Describe.h"

namespace Larkspur::Core {

/// A tally of the player's life in the game, stored beside the save. The names are those of stored and uploaded documents.
struct UserStatistics {
    std::optional<std::string> UserId;  // none until the player is signed in
    std::uint32_t LatestLevelPlayedIndex = 0;  // the campaign level last won
    std::uint32_t LatestPlayerLevelReached = 0;
    int IntersetialDisplayedCount = 0;
    int RewardedDisplayedCount = 0;
    int RewardedGotRewardCount = 0;
    double TotalAdRevenue = 0;
    float TotalPlayTime = 0;  // seconds
    int BalancedGemCount = 0;  // the balance after the last change
    int TotalGemCount = 0;     // all that were ever earned
    int BalancedCoinCount = 0;
    int TotalCoinCount = 0;
    DESCRIBE(UserStatistics, UserId, LatestLevelPlayedIndex, LatestPlayerLevelReached, IntersetialDisplayedCount, RewardedDisplayedCount,
             RewardedGotRewardCount, TotalAdRevenue, TotalPlayTime, BalancedGemCount, TotalGemCount, BalancedCoinCount, TotalCoinCount)
};

}  // namespace Larkspur::Core
