/*
 * Decides claims from the whole days since the last one. CanClaim and CorrectTime may rewrite the
 * record; Claim goes through CanClaim first, so it works on a streak already restored or
 * restarted.
 */
#include "Core/Entities/DailyRewardData.h"

namespace Larkspur::Core {

bool DailyRewardData::CanClaim(Engine::DateTime currentTime, bool& anyChange) {
    anyChange = false;
    const int days = (currentTime - LastClaimedTime).Days();
    if (days <= 0) return false;
    if (days == 1 || LastClaimedTime == Engine::DateTime()) return true;
    anyChange = true;
    // With nothing remembered, the earliest moment lies far more than two days back, so the streak
    // restarts below.
    if (const int remembered = (currentTime - BrokenStreakTime).Days(); BrokenStreakTime <= currentTime && remembered < 2) {
        *this = {.LastClaimedTime = BrokenStreakTime, .LastClaimedDay = BrokenStreakDay};
        return remembered == 1;
    }
    RememberClaim();
    LastClaimedTime = currentTime;
    LastClaimedDay = 0;
    return false;
}

void DailyRewardData::RememberClaim() {
    if (BrokenStreakTime != Engine::DateTime()) return;
    BrokenStreakTime = LastClaimedTime;
    BrokenStreakDay = LastClaimedDay;
}

std::optional<int> DailyRewardData::Claim(Engine::DateTime currentTime, bool& anyChange) {
    if (!CanClaim(currentTime, anyChange)) return {};
    // A stored 6 claims day 7 and stores 0, so day 1 follows. The assignment also clears the
    // remembered claim.
    const int claimedDay = LastClaimedDay + 1;
    *this = {.LastClaimedTime = currentTime, .LastClaimedDay = claimedDay >= 7 ? 0 : claimedDay};
    anyChange = true;
    return claimedDay;
}

bool DailyRewardData::CorrectTime(Engine::DateTime currentTime) {
    if (LastClaimedTime <= currentTime) return false;
    RememberClaim();
    // If the line above has just remembered the future claim itself, this fails and only the time
    // moves; the day stays.
    if (BrokenStreakTime <= currentTime) *this = {.LastClaimedTime = BrokenStreakTime, .LastClaimedDay = BrokenStreakDay};
    else LastClaimedTime = currentTime;
    return true;
}

}  // namespace Larkspur::Core
