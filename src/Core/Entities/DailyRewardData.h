#pragma once
#include <optional>

#include "Engine/Basics/Describe.h"
#include "Engine/Time/DateTime.h"

namespace Larkspur::Core {

/// The player's streak of daily rewards: seven days, then from the first again. Times are UTC.
struct DailyRewardData {
    Engine::DateTime LastClaimedTime;  // the earliest moment: never
    int LastClaimedDay = 0;            // 0 to 6
    // What these two were before the streak broke or a clock that was behind moved them, until the next claim: perhaps the clock was wrong.
    Engine::DateTime BrokenStreakTime;
    int BrokenStreakDay = 0;
    DESCRIBE(DailyRewardData, LastClaimedTime, LastClaimedDay, BrokenStreakTime, BrokenStreakDay)

    /// The next reward is due a day after the last one. Two days without a claim break the streak: it starts again now, the first reward
    /// is due in a day, and `anyChange` tells to store the record. It goes on if only a clock that was behind made it look so.
    bool CanClaim(Engine::DateTime currentTime, bool& anyChange);
    /// The day that was claimed, 1 to 7, or nothing.
    std::optional<int> Claim(Engine::DateTime currentTime, bool& anyChange);
    /// After a clock that was ahead: takes back what it has made of the streak. False when it was not.
    bool CorrectTime(Engine::DateTime currentTime);

private:
    /// Unless an earlier claim is remembered already.
    void RememberClaim();
};

}  // namespace Larkspur::Core
