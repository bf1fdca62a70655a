// Gives any reward, and tells what the player has of it.
#include "Application/Rewards/CosmeticGifts.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Run/GameplayService.h"
#include "Application/Shop/UserService.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

// Turns any kind of reward into a change of the player's data, by the alternative that the variant
// holds. Currency, exclusive vehicles and depots go to UserService, boosters to GameplayService,
// boxes to GiveLootBox. Cosmetics and shards go through CosmeticGifts, whose answer in coins
// PayWorth credits. Give itself neither opens a claim nor saves the user, so callers such as
// IncreaseShardById do both around it.
Task<> LiveOpsService::Give(Reward reward, GameDomains gameDomain, GameResourceDomain resourceDomain, std::optional<ShopItems> shopItem) {
    const auto user = co_await _userRepository->Load();
    CosmeticGifts gifts(GameDesignConfig().CosmeticConfig, *user);
    if (const auto* currency = std::get_if<CurrencyReward>(&reward)) {
        co_await _userService->IncreaseResource(currency->Currency, static_cast<std::uint32_t>(currency->Amount), gameDomain, resourceDomain, shopItem);
    } else if (const auto* booster = std::get_if<BoosterReward>(&reward)) {
        _gameplayService->IncreaseBooster(booster->Booster, booster->Amount);
        // IncreaseBooster is not told the domains, so the report is a step of its own.
        _userService->RecordBoosterGrantAnalytics(booster->Booster, static_cast<std::uint32_t>(booster->Amount), gameDomain, resourceDomain, shopItem);
    } else if (const auto* cosmetic = std::get_if<CosmeticItem>(&reward)) {
        co_await PayWorth(std::visit([&](auto item) { return gifts.GiveItem(item); }, *cosmetic), gameDomain, resourceDomain);
    } else if (const auto* shards = std::get_if<ShardReward>(&reward)) {
        co_await PayWorth(std::visit([&](auto item) { return gifts.GiveShards(item, shards->Amount); }, shards->Item), gameDomain, resourceDomain);
    } else if (const auto* box = std::get_if<LootBoxType>(&reward)) {
        // With false the box is announced a frame later. A type without a design is only logged,
        // and the caller does not hear of it.
        co_await GiveLootBox(*box, false);
    } else if (const auto* vehicle = std::get_if<Shared::ExclusiveGarageVehicles>(&reward)) {
        co_await _userService->AddExclusiveCosmetic(*vehicle);
    } else {
        // The last alternative is taken for granted: any new kind of reward needs a branch above,
        // or std::get throws here.
        co_await _userService->GiveDepot(std::get<DepotReward>(reward).Index);
    }
}

Task<std::uint32_t> LiveOpsService::GetUserResourceAmount(UserSoftCurrencies softCurrencies) {
    co_return (co_await _userRepository->Load())->Resources.GetResourceAmount(softCurrencies);
}

Task<> LiveOpsService::PayWorth(int coins, GameDomains gameDomain, GameResourceDomain resourceDomain) {
    // Without coins there is no entry in the wallet. The test also keeps a negative number from
    // the cast, which would turn -1 into 4294967295.
    if (coins > 0) co_await _userService->IncreaseResource(UserSoftCurrencies::Coin, static_cast<std::uint32_t>(coins), gameDomain, resourceDomain);
}

Task<int> LiveOpsService::GetUserShardAmountById(std::string shardId) {
    const auto user = co_await _userRepository->Load();
    const auto cosmetic = GameDesignConfig().CosmeticConfig.FindItem(shardId);
    // An unknown id answers 0, just like an item without shards.
    co_return cosmetic ? std::visit([&](auto item) { return user->Shards.GetCosmeticShardsAmount(item); }, *cosmetic) : 0;
}

Task<> LiveOpsService::IncreaseShardById(std::string shardId, int amount) {
    const auto user = co_await _userRepository->Load();
    const auto cosmetic = GameDesignConfig().CosmeticConfig.FindItem(shardId);
    if (!cosmetic) {
        LogError("Unsupported or missing cosmetic type for id: {0}", shardId);
        co_return;
    }
    const Persistence::UserRepository::Claim claim(*_userRepository);
    // Going through Give means that shards which turn into coins are paid and reported in the same
    // way as elsewhere.
    co_await Give(ShardReward{*cosmetic, amount}, GameDomains::WatchWin, GameResourceDomain::WatchWin);
    co_await _userRepository->Save(user);
}

}  // namespace Larkspur::Application
