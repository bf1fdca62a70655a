// The ladder of films.
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Shop/UserService.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

Task<std::vector<LadderRewardItem>> LiveOpsService::GetLadderRewardItems() {
    const auto ladder = co_await _userService->GetLadderData();
    const int gameLevel = (co_await _userRepository->Load())->Progress.GameLevel;
    auto steps = GameDesignConfig().LadderConfig.RewardItems;
    for (auto& step : steps) {
        step.Id = step.RewardType == LadderRewardType::EpicShard ? ladder.FourthRewardId.value_or("") : EnumName(step.RewardType);
        constexpr int coinsPerLevel = 3;
        if (step.RewardType == LadderRewardType::Coin) step.Amount += coinsPerLevel * gameLevel;
    }
    co_return steps;
}

Task<int> LiveOpsService::GetAvailableLadderIndex() { co_return (co_await _userService->GetLadderData()).LadderRewardIndex; }

Task<> LiveOpsService::AwardLadderReward() {
    const auto steps = co_await GetLadderRewardItems();
    const auto user = co_await _userRepository->Load();
    const int index = user->LiveOps.LadderData.LadderRewardIndex;
    if (index < 0 || index >= static_cast<int>(steps.size())) {
        LogWarning("[LiveOpsService] The ladder has no step {0}", index);
        co_return;
    }
    {
        const Persistence::UserRepository::Claim claim(*_userRepository);
        if (index == 0) user->LiveOps.LadderData.LadderUsageTime = _timeProvider->UtcNow();
        ++user->LiveOps.LadderData.LadderRewardIndex;
        const auto& step = steps[static_cast<std::size_t>(index)];
        switch (step.RewardType) {
            case LadderRewardType::Gem:
            case LadderRewardType::Coin:
                co_await _userService->IncreaseResource(step.RewardType == LadderRewardType::Gem ? UserSoftCurrencies::Gem : UserSoftCurrencies::Coin,
                                                        static_cast<std::uint32_t>(step.Amount), GameDomains::WatchWin, GameResourceDomain::WatchWin);
                break;
            case LadderRewardType::FreeBox: co_await GiveLootBox(LootBoxType::NewFreeBox, false); break;
            case LadderRewardType::EpicShard: co_await IncreaseShardById(step.Id, step.Amount); break;
        }
        co_await _userRepository->Save(user);
    }
    onLadderAward.Raise(index);
}

}  // namespace Larkspur::Application
