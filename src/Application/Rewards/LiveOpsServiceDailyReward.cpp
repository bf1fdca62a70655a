// The daily reward, and the rewards of the weekly challenge.
#include <utility>

#include "Application/Locators/AppServiceLocator.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Run/LevelService.h"
#include "Application/Shop/UserService.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Persistence::UserRepository;

// Runs the daily reward streak and pays places in the weekly challenge. GetDailyRewardData reads
// the streak and stamps its answer with the moment it judged by; ClaimDailyReward judges by such a
// moment again and pays through Give. PayEndlessPlace pays coins and skins at once and also notes
// them as untold in the user data. TryClaimEndlessRewards pays first, then empties that list, so
// one answer can cover several payments.
LiveOpsService::DailyRewardStatus LiveOpsService::GetDailyRewardData() {
    auto streak = _dailyRewardRepository->Load();
    const auto now = _timeProvider->UtcNow();
    bool isChanged = false;
    const bool canClaim = streak.CanClaim(now, isChanged);
    if (isChanged) _dailyRewardRepository->Save(streak);
    return {GameDesignConfig().DailyRewardConfig.DailyRewards, canClaim ? streak.LastClaimedDay + 1 : 0, canClaim, now};
}

Task<bool> LiveOpsService::ClaimDailyReward(DateTime offerTime) {
    co_await _userRepository->Load();
    auto streak = _dailyRewardRepository->Load();
    streak.CorrectTime(offerTime);  // whoever has looked since then found it broken
    bool isChanged = false;
    const auto day = streak.Claim(offerTime, isChanged);
    const UserRepository::Claim claim(*_userRepository);
    // Comes before the test of the day, since the streak may have changed even when nothing is
    // due.
    if (isChanged) _dailyRewardRepository->Save(streak);
    if (!day) co_return false;
    for (const auto& reward : GameDesignConfig().DailyRewardConfig.GetDay(*day).Gives()) {
        co_await Give(reward, GameDomains::DailyReward, GameResourceDomain::DailyReward);
    }
    co_return true;
}

Task<> LiveOpsService::PayEndlessPlace(int position, DateTime weekEnd) {
    const auto user = co_await _userRepository->Load();
    const int paidPosition = user->LiveOps.GetPaidEndlessPosition(weekEnd);
    // A lower number is a better place, and a paid position of 0 counts as nothing paid. With
    // place 5 paid, place 3 goes on, while 5 and 7 stop here.
    if (position <= 0 || (paidPosition > 0 && position >= paidPosition)) co_return;

    const auto& design = GameDesignConfig().EndlessRewardConfig;
    std::vector<EndlessReward> rewards;
    std::ranges::copy_if(design.Rewards, std::back_inserter(rewards), [&](const EndlessReward& reward) { return reward.Position == position; });
    int paidCoins = design.GetCoins(paidPosition);
    if (rewards.empty()) co_return;

    const UserRepository::Claim claim(*_userRepository);
    // Noted before the first co_await that follows the check, so a call that runs during the
    // payment finds this place paid already.
    user->LiveOps.SetPaidEndlessPosition(position, weekEnd);
    int coins = 0;
    for (auto& reward : rewards) {
        if (reward.ItemType == EndlessRewardType::Skin) {
            // A skin that is owned already brings no coins here, and is neither equipped again nor
            // told.
            if (!user->Cosmetics.AddToOwnedCosmetics(reward.Skin)) continue;  // most often a place below has just given it
            user->Cosmetics.EquipCosmetic(reward.Skin);
        } else {
            // What was paid before is used up reward by reward. With 300 paid and rewards of 200
            // and 250, the first gives 0 and leaves 100, the second gives 150: together 450 less
            // 300.
            const int difference = std::max(reward.CoinAmount - paidCoins, 0);
            paidCoins = std::max(paidCoins - reward.CoinAmount, 0);
            reward.CoinAmount = difference;
            coins += difference;
        }
        user->LiveOps.AddUntoldEndlessReward(reward);
    }
    co_await PayWorth(coins, GameDomains::EndlessGame, GameResourceDomain::LevelEnd);
    co_await _userRepository->Save(user);
}

Task<std::vector<EndlessReward>> LiveOpsService::TryClaimEndlessRewards(int position) {
    co_await PayEndlessPlace(position, Services().Get<LevelService>()->GetEndChallengeTime());
    const auto user = co_await _userRepository->Load();
    // Takes the list and leaves it empty, so that no reward is told twice. These rewards have been
    // paid already; nothing is given here.
    const auto rewards = std::exchange(user->LiveOps.UntoldEndlessRewards, {});
    if (!rewards.empty()) co_await _userRepository->Save(user);
    co_return rewards;
}

}  // namespace Larkspur::Application
