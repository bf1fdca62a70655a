/*
 * Changes the balances, takes out loot boxes and counts used boosters. Increases and decreases
 * read the balance through GetResourceAmount, work out the new one in 64 bits and store it through
 * TrySetResourceAmount, which holds the range check for both. BalanceOf ties a currency to its
 * member.
 */
#include "Core/User/UserResources.h"

#include <algorithm>
#include <limits>

#include "Core/GameDesign/BoosterTraits.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Core {
namespace {

/// Null for a currency that the wallet does not keep.
template <class TResources>
auto* BalanceOf(TResources& resources, UserSoftCurrencies currency) {
    switch (currency) {
        case UserSoftCurrencies::Gem: return &resources.Gems;
        case UserSoftCurrencies::Coin: return &resources.Coins;
        case UserSoftCurrencies::Star: return &resources.StarAmount;
        // The cast gives this branch the same pointer type as the others, const or not, which the
        // deduced return type needs.
        default: return static_cast<decltype(&resources.Gems)>(nullptr);
    }
}

void LogUnsupportedCurrency(UserSoftCurrencies currency) { Engine::LogError("Not supported or deprecated soft currency : {0}", currency); }

}  // namespace

bool UserResources::IsSupported(UserSoftCurrencies softCurrencyType) {
    using enum UserSoftCurrencies;
    return softCurrencyType == Gem || softCurrencyType == Coin || softCurrencyType == Star;
}

std::uint32_t UserResources::GetResourceAmount(UserSoftCurrencies softCurrencyType) const {
    const auto* balance = BalanceOf(*this, softCurrencyType);
    if (!balance) LogUnsupportedCurrency(softCurrencyType);
    // A negative balance reads as 0 instead of wrapping to a huge unsigned number.
    return balance ? static_cast<std::uint32_t>(std::max(*balance, 0)) : 0;
}

bool UserResources::TrySetResourceAmount(UserSoftCurrencies softCurrencyType, std::int64_t newAmount) {
    if (newAmount < 0 || newAmount > std::numeric_limits<int>::max()) return false;
    auto* balance = BalanceOf(*this, softCurrencyType);
    if (balance) *balance = static_cast<int>(newAmount);
    else LogUnsupportedCurrency(softCurrencyType);
    return balance != nullptr;
}

std::uint32_t UserResources::IncreaseResource(UserSoftCurrencies softCurrencyType, std::uint32_t amount) {
    // The sum is capped before it is stored, since TrySetResourceAmount would refuse a larger one
    // and the whole gain would be lost.
    if (amount == 0) Engine::LogWarning("Increasing by zero is redundant");
    else TrySetResourceAmount(softCurrencyType, std::min<std::int64_t>(std::int64_t{GetResourceAmount(softCurrencyType)} + amount, std::numeric_limits<int>::max()));
    return GetResourceAmount(softCurrencyType);
}

bool UserResources::TryDecreaseResource(UserSoftCurrencies softCurrencyType, std::uint32_t amount) {
    // Paying nothing succeeds. An upgrade by gems relies on it when the player has no coins left.
    if (amount == 0) {
        Engine::LogWarning("Decreasing by zero is redundant");
        return true;
    }
    // This is also the check of funds: 30 less 50 gives -20, which is refused.
    return TrySetResourceAmount(softCurrencyType, std::int64_t{GetResourceAmount(softCurrencyType)} - amount);
}

bool UserResources::TryUnboxLootBox(const std::string& lootBoxId) {
    const auto found = std::ranges::find(ReadyToClaimLootBoxes, lootBoxId, &LootBox::ID);
    if (found == ReadyToClaimLootBoxes.end()) {
        Engine::LogError("UnBoxing Failed: The User doesn't own any loot box with ID : {0}", lootBoxId);
        return false;
    }
    ReadyToClaimLootBoxes.erase(found);
    return true;
}

std::string UserResources::GetCurrentDepotName() const {
    // The highest depot counts, not how many there are: 0 and 2 give "depot_3". It is widened
    // first, so that adding 1 can't overflow.
    return Engine::Format("depot_{0}", Depots.empty() ? 0 : std::int64_t{std::ranges::max(Depots)} + 1);
}

void UserBoosters::IncreaseTotalBoosterUsed(Shared::BoosterType boosterType) {
    ++(this->*TraitsOf(boosterType).Used);
}

}  // namespace Larkspur::Core
