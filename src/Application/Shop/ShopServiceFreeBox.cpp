// The free box's timer, and shards that are bought or won.
#include "Application/Rewards/CosmeticGifts.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Shop/ShopService.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

// The wait is worked out on each call from the stored time and the configured interval, so a
// changed interval also applies to a wait that has already begun.
Task<TimeSpan> ShopService::GetFreeBoxReadyTime() {
    const auto last = (co_await _userRepository->Load())->LiveOps.LastFreeBoxObtainTime;
    // An unset time means the timer has not been started yet, so there is nothing to wait for.
    if (last == DateTime()) co_return TimeSpan();
    const auto left = RestOfWait(last, TimeSpan::FromHours(GameDesignConfig().LootBoxConfig.FreeBoxIntervalHours), _timeProvider->UtcNow());
    // Less than a second counts as no wait: 0.4 seconds become zero, a full second stays.
    // IsFreeBoxReady compares with exactly zero and relies on this.
    co_return left < TimeSpan::FromSeconds(1) ? TimeSpan() : left;
}

Task<bool> ShopService::IsFreeBoxReady() { co_return co_await GetFreeBoxReadyTime() == TimeSpan(); }

Task<> ShopService::RestartFreeBoxTimer() {
    const auto user = co_await _userRepository->Load();
    user->LiveOps.LastFreeBoxObtainTime = _timeProvider->UtcNow();
    co_await _userRepository->Save(user);
}

/// Each shard goes to an item of its own choice.
Task<std::map<CosmeticItem, int>> ShopService::ClaimShards(ShopBundleShardItem shards) {
    const auto user = co_await _userRepository->Load();
    const auto& catalogue = GameDesignConfig().CosmeticConfig;
    std::map<CosmeticItem, int> given;
    for (int left = shards.Amount; left > 0; --left) {
        // The missing items are gathered again for every shard, so the draw goes by what the
        // player's data holds at that moment.
        const auto cosmetic = MissingCosmetics(catalogue, *user).Draw({shards.Rarity});
        if (!cosmetic) {  // everything of this rarity is owned: the rest pays its worth
            // If 5 shards were claimed and nothing is left to draw after 2, the other 3 are paid
            // as three times the worth of one shard. These coins do not appear in the returned
            // map.
            co_await _liveOpsService->Give(CurrencyReward{UserSoftCurrencies::Coin, left * catalogue.GetShardWorth(shards.Rarity)}, NotReported, GameResourceDomain::Shop);
            break;
        }
        co_await _liveOpsService->Give(ShardReward{*cosmetic, 1}, NotReported, GameResourceDomain::Shop);
        ++given[*cosmetic];
    }
    co_return given;
}

Task<std::optional<Shared::SkinItems>> ShopService::ClaimSkinShardAsync(Shared::Rarity rarity, int amount) {
    const auto user = co_await _userRepository->Load();
    const auto skin = MissingCosmetics(GameDesignConfig().CosmeticConfig, *user).Draw({rarity}, Shared::CosmeticType::Skins);
    // Leaving before the claim opens means that nothing is given or saved when no skin of this
    // rarity is missing.
    if (!skin) co_return std::nullopt;
    const Persistence::UserRepository::Claim claim(*_userRepository);
    co_await _liveOpsService->Give(ShardReward{*skin, amount}, NotReported, GameResourceDomain::Shop);
    co_await _userRepository->Save(user);
    // The draw was limited to skins, so the item holds a SkinItems value.
    co_return std::get<Shared::SkinItems>(*skin);
}

}  // namespace Larkspur::Application
