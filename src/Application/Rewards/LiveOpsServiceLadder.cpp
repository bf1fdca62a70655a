// The ladder of films.
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Shop/UserService.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

namespace {

/// What each step gives this player.
std::vector<LadderRewardItem> DescribeLadder(const LadderConfig& design, const UserData& userData) {
    const int gameLevel = userData.Progress.GameLevel;
    // A copy, since the ids and amounts below belong to one player and must not get into the
    // shared design.
    auto steps = design.RewardItems;
    for (auto& step : steps) {
        // The shard step is named after the item stored for this player, or has an empty id while
        // none is stored. The other steps take the name of their type.
        step.Id = step.RewardType == LadderRewardType::EpicShard ? userData.LiveOps.LadderData.FourthRewardId.value_or("") : EnumName(step.RewardType);
        constexpr int coinsPerLevel = 3;
        // A base of 100 coins at level 20 becomes 160.
        if (step.RewardType == LadderRewardType::Coin) step.Amount += coinsPerLevel * gameLevel;
    }
    return steps;
}

}  // namespace

Task<std::vector<LadderRewardItem>> LiveOpsService::GetLadderRewardItems() {
    co_await _userService->GetLadderData();  // a new one may begin
    // The user is read after GetLadderData, so the steps fit a ladder that has just begun.
    co_return DescribeLadder(GameDesignConfig().LadderConfig, *co_await _userRepository->Load());
}

Task<int> LiveOpsService::GetAvailableLadderIndex() { co_return (co_await _userService->GetLadderData()).LadderRewardIndex; }

Task<TimeSpan> LiveOpsService::GetTimeUntilNextLadder() {
    const auto user = co_await _userRepository->Load();
    // The wait counts from the first step of a ladder, where AwardLadderReward sets the time, and
    // not from the last one.
    co_return RestOfWait(user->LiveOps.LadderData.LadderUsageTime, TimeSpan::FromHours(GameDesignConfig().LadderConfig.CoolDownTime), _timeProvider->UtcNow());
}

Task<> LiveOpsService::AwardLadderReward() {
    const auto user = co_await _userRepository->Load();
    const auto steps = DescribeLadder(GameDesignConfig().LadderConfig, *user);  // as it was when the film began: none of the next ladder's
    const int index = user->LiveOps.LadderData.LadderRewardIndex;
    // An index equal to the number of steps means that all are done, so a further call gives
    // nothing.
    if (index < 0 || index >= static_cast<int>(steps.size())) {
        LogWarning("[LiveOpsService] The ladder has no step {0}", index);
        co_return;
    }
    {
        const Persistence::UserRepository::Claim claim(*_userRepository);
        // Only the first step starts the wait; later steps leave the time alone.
        if (index == 0) user->LiveOps.LadderData.LadderUsageTime = _timeProvider->UtcNow();
        ++user->LiveOps.LadderData.LadderRewardIndex;
        const auto reward = steps[static_cast<std::size_t>(index)].Gives(GameDesignConfig().CosmeticConfig);
        co_await Give(reward, GameDomains::WatchWin, GameResourceDomain::WatchWin);
        co_await _userRepository->Save(user);
    }
    // Raised after the block has ended the claim, with the step that was given: for step 2
    // listeners get 2, while the stored index is 3 by now.
    onLadderAward.Raise(index);
}

}  // namespace Larkspur::Application
