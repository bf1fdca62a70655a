#pragma once
#include <vector>

#include "Core/Infrastructures/Leaderboard.h"

namespace Larkspur::Application {

/// The boards of the weekly challenge. One that could not be read is absent.
struct EndlessLeaderboardStatusDto {
    std::optional<std::vector<Core::LeaderboardUserData>> WorldLeaderboard;
    std::optional<std::vector<Core::LeaderboardCountryData>> CountryLeaderboard;
    std::optional<std::vector<Core::LeaderboardUserData>> LocalLeaderboard;  // of the player's country
    bool IsRewardValid = false;                                              // it may be claimed
};

}  // namespace Larkspur::Application
