// The reward routes: one for everybody, one for VIPs, and the depots.
#include "Application/Rewards/LiveOpsService.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

namespace {

// Builds the three reward routes from the design and the player's progress, and claims single
// steps of them. The free, VIP and depot methods all lead to FetchRoute or TryClaimRouteReward,
// which pick their design with StepsOf and their stored states with StatesOf. Only claimed steps
// are stored; whether another one is open is worked out anew on each fetch. A claim fetches the
// route again and trusts that result, not what the caller saw before.
const std::vector<RouteRewardDesign>& StepsOf(const RouteRewardConfig& config, VipRewardType route) {
    return route == VipRewardType::Free ? config.FreeRoute : route == VipRewardType::Vip ? config.VipRoute : config.DepotRewards;
}

/// Only those that were claimed.
template <class TLiveOps>
auto& StatesOf(TLiveOps& liveOps, VipRewardType route) {
    // A template, so that FetchRoute can read const user data and TryClaimRouteReward can change
    // the list through the same choice.
    return route == VipRewardType::Free ? liveOps.FreeRouteRewards : route == VipRewardType::Vip ? liveOps.VipRouteRewards : liveOps.DepotRouteRewards;
}

/// As players read it.
int NumberOf(VipRewardType route, int index) { return route == VipRewardType::Depot ? index + 1 : std::max(index, 1); }

}  // namespace

bool LiveOpsService::CanClaimRouteDepot(int routeRewardIndex, int gameLevel) const {
    constexpr int depots = 3;
    // Index 0 opens after one span of LevelsPerDepot, index 2 after three. An index of 3 or above
    // stays closed at any level.
    return routeRewardIndex >= 0 && routeRewardIndex < depots && gameLevel >= (routeRewardIndex + 1) * RouteRewardConfig::LevelsPerDepot;
}

std::vector<RouteReward> LiveOpsService::FetchRoute(VipRewardType route, const UserData& userData) const {
    std::vector<RouteReward> rewards;
    for (const auto& step : StepsOf(GameDesignConfig().RouteRewardConfig, route)) {
        // Each pass adds exactly one entry, so the size is the position of this step in the
        // design. Stored states refer to that position: reordering the design would tie them to
        // other rewards.
        const int index = static_cast<int>(rewards.size());
        const auto& states = StatesOf(userData.LiveOps, route);
        const auto stored = std::ranges::find(states, index, &UserRouteReward::RouteIndex);
        // A stored state wins over the rules below, so a claimed VIP step stays claimed without
        // the pass.
        if (stored != states.end()) {
            rewards.push_back({step, *stored});
            continue;
        }
        const int gameLevel = userData.Progress.GameLevel;
        // Step 5 of the free route opens at level 5, and step 0 at level 0. The VIP route asks for
        // the pass as well. Earlier steps need not be claimed.
        const bool isOpen = route == VipRewardType::Depot ? CanClaimRouteDepot(index, gameLevel)
                                                          : gameLevel >= index && (route == VipRewardType::Free || userData.Resources.VipPass);
        // NumberOf shows 1 for both index 0 and index 1 of the free and VIP routes, while depot 0
        // shows as 1.
        rewards.push_back({step, {index, NumberOf(route, index), isOpen ? RouteState::Unlocked : RouteState::Locked}});
    }
    return rewards;
}

std::vector<RouteReward> LiveOpsService::FetchFreeRouteRewards(const UserData& userData) const { return FetchRoute(VipRewardType::Free, userData); }
std::vector<RouteReward> LiveOpsService::FetchVipRouteRewards(const UserData& userData) const { return FetchRoute(VipRewardType::Vip, userData); }
std::vector<RouteReward> LiveOpsService::FetchRouteDepotRewards(const UserData& userData) const { return FetchRoute(VipRewardType::Depot, userData); }

Task<bool> LiveOpsService::TryClaimFreeRouteReward(int routeRewardIndex) { return TryClaimRouteReward(VipRewardType::Free, routeRewardIndex); }
Task<bool> LiveOpsService::TryClaimVipRouteReward(int routeRewardIndex) { return TryClaimRouteReward(VipRewardType::Vip, routeRewardIndex); }
Task<bool> LiveOpsService::TryClaimDepotRouteReward(int routeRewardIndex) { return TryClaimRouteReward(VipRewardType::Depot, routeRewardIndex); }

Task<bool> LiveOpsService::TryClaimRouteReward(VipRewardType route, int routeRewardIndex) {
    const auto user = co_await _userRepository->Load();
    const auto steps = FetchRoute(route, *user);
    const auto found = std::ranges::find(steps, routeRewardIndex, [](const RouteReward& step) { return step.User.RouteIndex; });
    // An index outside the route, such as -1, is simply not found and is refused like a locked or
    // claimed step.
    if (found == steps.end() || found->User.RouteState != RouteState::Unlocked) {
        LogWarning("Cannot claim step {0} of the route {1}: {2}", routeRewardIndex, route,
                   found == steps.end() ? "there is none" : EnumName(found->User.RouteState));
        co_return false;
    }
    const Persistence::UserRepository::Claim claim(*_userRepository);
    auto state = found->User;
    state.RouteState = RouteState::Claimed;
    auto& states = StatesOf(user->LiveOps, route);
    // Keeps one state for each index, as FetchRoute reads only the first that it finds.
    std::erase_if(states, [&](const UserRouteReward& other) { return other.RouteIndex == routeRewardIndex; });
    states.push_back(state);
    // The step is marked as claimed before this wait, so a second call meanwhile is refused.
    // Depots are reported under the VIP pass too.
    co_await Give(found->Design.Gives(), GameDomains::RewardRoute, route == VipRewardType::Free ? GameResourceDomain::FreePass : GameResourceDomain::VipPass);
    co_await _userRepository->Save(user);
    co_return true;
}

}  // namespace Larkspur::Application
