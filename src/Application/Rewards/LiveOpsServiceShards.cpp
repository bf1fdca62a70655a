// What the player has of a reward already, and shards that are given by their id.
#include "Application/Rewards/CosmeticGifts.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Shop/UserService.h"
#include "Application/Wardrobe/CustomizeService.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Application {

using namespace Engine;

// Answers how much the player has of a currency or of an item's shards, and gives shards by id. An
// id does not tell its type, so the methods for ids ask CustomizeService for a skin, topper, trail
// and wheel in turn. Giving runs through CosmeticGifts, and PayWorth credits the coins that come
// back.
Task<std::uint32_t> LiveOpsService::GetUserResourceAmount(Core::UserSoftCurrencies softCurrencies) {
    co_return (co_await _userRepository->Load())->Resources.GetResourceAmount(softCurrencies);
}

Task<> LiveOpsService::PayWorth(int coins, Core::GameDomains gameDomain, Core::GameResourceDomain resourceDomain) {
    if (coins > 0) co_await _userService->IncreaseResource(Core::UserSoftCurrencies::Coin, static_cast<std::uint32_t>(coins), gameDomain, resourceDomain);
}

Task<int> LiveOpsService::GetUserShardAmountById(std::string shardId) {
    const auto user = co_await _userRepository->Load();
    int amount = 0;
    // The argument only carries the type, and its value is ignored. Without a match the amount
    // stays 0.
    const auto tryCount = [&]<class TItem>(TItem) {
        if (const auto item = _customizeService->TryGetItemById<TItem>(shardId)) amount = user->Shards.GetCosmeticShardsAmount(*item);
    };
    tryCount(Shared::SkinItems());
    tryCount(Shared::TopperItems());
    tryCount(Shared::TrailItems());
    tryCount(Shared::WheelItems());
    co_return amount;
}

Task<> LiveOpsService::IncreaseShardById(std::string shardId, int amount) {
    const auto user = co_await _userRepository->Load();
    const Persistence::UserRepository::Claim claim(*_userRepository);
    CosmeticGifts gifts(GameDesignConfig().CosmeticConfig, *user);
    // Empty means that no type knew the id, while 0 means that shards were given and no coins are
    // due.
    std::optional<int> coins;
    const auto tryGive = [&]<class TItem>(TItem) {
        // Each match gives the shards and overwrites the coins, so an id must belong to one type
        // only.
        if (const auto item = _customizeService->TryGetItemById<TItem>(shardId)) coins = gifts.GiveShards(*item, amount);
    };
    tryGive(Shared::SkinItems());
    tryGive(Shared::TopperItems());
    tryGive(Shared::TrailItems());
    tryGive(Shared::WheelItems());
    if (!coins) {
        LogError("Unsupported or missing cosmetic type for id: {0}", shardId);
        co_return;
    }
    co_await PayWorth(*coins, Core::GameDomains::WatchWin, Core::GameResourceDomain::WatchWin);
    co_await _userRepository->Save(user);
}

}  // namespace Larkspur::Application
