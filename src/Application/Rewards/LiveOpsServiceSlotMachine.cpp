// The slot machine beside a delivery's result: what it can bring, and what it gives.
#include "Application/Locators/AppServiceLocator.h"
#include "Application/Rewards/CosmeticGifts.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Shop/ShopService.h"
#include "Engine/Math/Random.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

// Narrows each slot to one prize that suits the player, and later gives the prize that was won.
// DrawSlotMachinePrizes filters by CanUse, which tells boosters, shards and the rest apart with
// the same helpers as GiveSlotMachinePrize. Drawing changes nothing the player has.
Task<std::vector<SlotItemConfig>> LiveOpsService::DrawSlotMachinePrizes(std::vector<SlotItemConfig> slots, int nextLevel) {
    std::vector<SlotItemConfig> prizes;
    for (auto& slot : slots) {
        std::vector<SlotMachineRewardType> usable;
        for (const auto type : slot.SlotMachineRewardType) {
            if (co_await CanUse(type, nextLevel)) usable.push_back(type);
        }
        // A slot without a usable prize is dropped, so the answer can be shorter than the list of
        // slots.
        if (usable.empty()) continue;
        // A type listed twice in the slot is also twice in this list, and so has two chances.
        slot.SlotMachineRewardType = {usable[static_cast<std::size_t>(Randomness().Integer(static_cast<int>(usable.size())))]};
        prizes.push_back(std::move(slot));
    }
    co_return prizes;
}

Task<bool> LiveOpsService::CanUse(SlotMachineRewardType prize, int nextLevel) {
    // A booster unlocked at level 12 is usable when the next level is 12.
    if (const auto booster = BoosterOf(prize)) co_return GameDesignConfig().BoosterConfig.GetUnlockLevel(*booster) <= nextLevel;
    const auto rarity = ShardRarityOf(prize);
    if (!rarity) co_return true;
    const auto user = co_await _userRepository->Load();
    // Only skins count, since GiveSlotMachinePrize gives shards for skins alone.
    co_return MissingCosmetics(GameDesignConfig().CosmeticConfig, *user).Has({*rarity}, Shared::CosmeticType::Skins);
}

Task<std::optional<Shared::SkinItems>> LiveOpsService::GiveSlotMachinePrize(SlotMachineRewardType prize, int amount) {
    constexpr auto domain = GameDomains::CampaignGame;
    constexpr auto source = GameResourceDomain::SlotMachine;
    // Shards take their way through ShopService, which picks the skin; boosters and coins go
    // through Give and answer no skin.
    if (const auto rarity = ShardRarityOf(prize)) co_return co_await Services().Get<ShopService>()->ClaimSkinShardAsync(*rarity, amount);
    if (const auto booster = BoosterOf(prize)) co_await Give(BoosterReward{*booster, amount}, domain, source);
    else if (prize == SlotMachineRewardType::Coin) co_await Give(CurrencyReward{UserSoftCurrencies::Coin, amount}, domain, source);
    else throw std::out_of_range("rewardType is no prize of the slot machine: " + EnumName(prize));
    co_return std::nullopt;
}

}  // namespace Larkspur::Application
