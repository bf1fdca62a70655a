#include "Core/Entities/DailyRewardData.h"

namespace Larkspur::Core {

bool DailyRewardData::CanClaim(Engine::DateTime currentTime, bool& anyChange) {
    anyChange = false;
    const int days = (currentTime - LastClaimedTime).Days();
    if (days <= 0) return false;
    if (days == 1 || LastClaimedTime == Engine::DateTime()) return true;
    LastClaimedTime = currentTime;
    LastClaimedDay = 0;
    anyChange = true;
    return false;
}

std::optional<int> DailyRewardData::Claim(Engine::DateTime currentTime, bool& anyChange) {
    if (!CanClaim(currentTime, anyChange)) return {};
    const int claimedDay = LastClaimedDay + 1;
    LastClaimedTime = currentTime;
    LastClaimedDay = claimedDay >= 7 ? 0 : claimedDay;
    anyChange = true;
    return claimedDay;
}

}  // namespace Larkspur::Core
