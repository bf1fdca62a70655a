#pragma once
#include "Core/Infrastructures/Leaderboard.h"
#include "Engine/Data/Value.h"

namespace Larkspur::Presentation::Infrastructures::LeaderboardUtils {

/// Rows of a leaderboard from stored documents. They throw DataError when a field is missing or of the wrong kind.
Core::LeaderboardCountryData FromCountryDictionary(const Engine::Value& input);
Core::LeaderboardUserData FromUserDictionary(const Engine::Value& input);

}  // namespace Larkspur::Presentation::Infrastructures::LeaderboardUtils
