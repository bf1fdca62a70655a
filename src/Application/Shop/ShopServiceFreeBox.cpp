// The free box's timer, and shards that are bought or won.
#include "Application/Shop/ShopService.h"
#include "Application/Shop/UserService.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

Task<TimeSpan> ShopService::GetFreeBoxReadyTime() {
    const auto last = (co_await _userRepository->Load())->LiveOps.LastFreeBoxObtainTime;
    if (last == DateTime()) co_return TimeSpan();
    const auto left = TimeSpan::FromHours(GameDesignConfig().LootBoxConfig.FreeBoxIntervalHours) - (_timeProvider->UtcNow() - last);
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
        const auto cosmetic = MissingCosmetics(catalogue, *user).Draw({shards.Rarity});
        if (!cosmetic) {  // everything of this rarity is owned: the rest pays its worth
            co_await _userService->IncreaseResource(UserSoftCurrencies::Coin, static_cast<std::uint32_t>(left * catalogue.GetShardWorth(shards.Rarity)),
                                                    GameDomains::Debugger, GameResourceDomain::Shop);
            break;
        }
        co_await GiveShards(*cosmetic, 1);
        ++given[*cosmetic];
    }
    co_return given;
}

Task<> ShopService::GiveShards(CosmeticItem cosmetic, int amount) {
    const auto user = co_await _userRepository->Load();
    CosmeticGifts gifts(GameDesignConfig().CosmeticConfig, *user);
    const int coins = std::visit([&](auto item) { return gifts.GiveShards(item, amount); }, cosmetic);
    if (coins > 0) co_await _userService->IncreaseResource(UserSoftCurrencies::Coin, static_cast<std::uint32_t>(coins), GameDomains::Debugger, GameResourceDomain::Shop);
}

Task<std::optional<Shared::SkinItems>> ShopService::ClaimSkinShardAsync(Shared::Rarity rarity, int amount) {
    const auto user = co_await _userRepository->Load();
    const auto skin = MissingCosmetics(GameDesignConfig().CosmeticConfig, *user).Draw({rarity}, Shared::CosmeticType::Skins);
    if (!skin) co_return std::nullopt;
    const Persistence::UserRepository::Claim claim(*_userRepository);
    co_await GiveShards(*skin, amount);
    co_await _userRepository->Save(user);
    co_return std::get<Shared::SkinItems>(*skin);
}

}  // namespace Larkspur::Application
