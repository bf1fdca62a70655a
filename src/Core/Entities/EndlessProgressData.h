#pragma once
#include <limits>
#include <vector>

#include "Engine/Basics/Describe.h"
#include "Engine/Time/DateTime.h"

namespace Larkspur::Core {

/// How far the player has come in the endless challenge; stored as a preference.
struct EndlessProgressData {
    int BestEndlessPosition = std::numeric_limits<int>::max();  // on the leaderboard of the current challenge: none yet
    int LastBestEndlessPosition = 0;                            // before the latest improvement; 0 is none
    bool IsFirstTimePlayChallenge = true;
    Engine::CalendarTime LastEndChallengeTime;  // of the challenge that all this is from
    int LastEndlessDistance = 0;
    int BestEndlessDistance = 0;
    int ShownPosition = 0;  // on the board, as the player saw it last; 0 is none
    Engine::CalendarTime ShownEndChallengeTime;  // of the challenge in which that was
    std::vector<EndlessProgressData> OtherChallenges;  // the last few: a changed clock leads away from a week and back
    DESCRIBE(EndlessProgressData, BestEndlessPosition, LastBestEndlessPosition, IsFirstTimePlayChallenge, LastEndChallengeTime, LastEndlessDistance,
             BestEndlessDistance, ShownPosition, ShownEndChallengeTime, OtherChallenges)
};

}  // namespace Larkspur::Core
