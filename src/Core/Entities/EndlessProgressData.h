#pragma once
#include <limits>

#include "Engine/Basics/Describe.h"
#include "Engine/Time/DateTime.h"

namespace Larkspur::Core {

/// How far the player has come in the endless challenge; stored as a preference.
struct EndlessProgressData {
    int BestEndlessPosition = std::numeric_limits<int>::max();  // on the leaderboard of the current challenge: none yet
    int LastBestEndlessPosition = 0;                            // before the latest improvement; 0 is none
    bool IsFirstTimePlayChallenge = true;
    Engine::DateTime LastEndChallengeTime;  // of the challenge in which the last record was set
    int LastEndlessDistance = 0;
    int BestEndlessDistance = 0;
    int ShownPosition = 0;  // on the board, as the player saw it last; 0 is none
    Engine::DateTime ShownEndChallengeTime;  // of the challenge in which that was
    DESCRIBE(EndlessProgressData, BestEndlessPosition, LastBestEndlessPosition, IsFirstTimePlayChallenge, LastEndChallengeTime, LastEndlessDistance,
             BestEndlessDistance, ShownPosition, ShownEndChallengeTime)
};

}  // namespace Larkspur::Core
