#pragma once
// The player's wallet, with the loot boxes that wait in it, and the count of used boosters.
#include <cstdint>
#include <string>
#include <vector>

#include "Core/Entities/LootBox.h"
#include "Core/Enums/UserSoftCurrencies.h"

namespace Larkspur::Core {

/// Keeps gems, coins and stars; any other currency is refused with a logged error. No balance falls below 0.
struct UserResources {
    int Gems = 3;
    int Coins = 50;
    int StarAmount = 0;
    std::vector<LootBox> ReadyToClaimLootBoxes;
    bool VipPass = false;
    bool RemoveAds = false;   // but those that the player asks for
    std::vector<int> Depots;  // that the player has reached, from 0
    DESCRIBE(UserResources, Gems, Coins, StarAmount, ReadyToClaimLootBoxes, VipPass, RemoveAds, Depots)

    static bool IsSupported(UserSoftCurrencies softCurrencyType);
    std::uint32_t GetResourceAmount(UserSoftCurrencies softCurrencyType) const;
    /// False, and nothing changes, for an amount that no balance can hold.
    bool TrySetResourceAmount(UserSoftCurrencies softCurrencyType, std::int64_t newAmount);
    /// Gives the balance after it. What no balance can hold fills it up.
    std::uint32_t IncreaseResource(UserSoftCurrencies softCurrencyType, std::uint32_t amount);
    /// False, and nothing changes, when the balance does not suffice.
    bool TryDecreaseResource(UserSoftCurrencies softCurrencyType, std::uint32_t amount);

    void AddLootBox(LootBox lootBox) { ReadyToClaimLootBoxes.push_back(std::move(lootBox)); }
    /// Takes out the first box with this id.
    bool TryUnboxLootBox(const std::string& lootBoxId);

    /// "depot_0" before the first is reached, then "depot_1" ...
    std::string GetCurrentDepotName() const;
};

struct UserBoosters {
    int TotalTurboBoostConsumableUsed = 0;
    int TotalJumpGlideConsumableUsed = 0;
    int TotalMonsterMiniConsumableUsed = 0;
    int TotalStackFreezeConsumableUsed = 0;
    DESCRIBE(UserBoosters, TotalTurboBoostConsumableUsed, TotalJumpGlideConsumableUsed, TotalMonsterMiniConsumableUsed,
             TotalStackFreezeConsumableUsed)

    /// Throws std::out_of_range for a value that is no booster.
    void IncreaseTotalBoosterUsed(Shared::BoosterType boosterType);
};

}  // namespace Larkspur::Core
