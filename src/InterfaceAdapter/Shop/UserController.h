#pragma once
#include "Application/Shop/GemsForCoins.h"
#include "Core/Enums/LootBoxType.h"
#include "Core/Enums/RewardEnums.h"
#include "Core/GameDesign/ReviveConfig.h"
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "Shared/CosmeticItems.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::InterfaceAdapter {

/// Changes what the player has, outside the shop.
class UserController : public AppController {
public:
    /// True when the save was replaced by a better one from the cloud.
    Engine::Task<bool> TryRecoverProgressFromCloud();

    // Boosters for a run. Each answers whether they were given.
    Engine::Task<bool> TryPurchaseBoosterByCoin(Shared::BoosterType boosterType, Shared::RunType runType);
    /// What it costs in gems when coins are missing.
    Engine::Task<Application::GemsForCoins> CanPurchaseBoosterUsingGems(Shared::BoosterType boosterType);
    Engine::Task<bool> TryPurchaseBoosterByGem(Shared::BoosterType boosterType, Shared::RunType runType, int gemAmount);
    /// Keeps them after a lost run.
    Engine::Task<bool> TrySaveBoosterByGem(std::vector<Shared::BoosterType> boosters, Shared::RunType runType);
    Engine::Task<bool> TrySaveBoosterByWatchAds(std::vector<Shared::BoosterType> boosters, Shared::RunType runType);

    // A revive for coins: ask first, then pay
    Engine::Task<bool> IsValidReviveVehicleByCoin(int amount);
    Engine::Task<bool> TryDecreaseResource(Core::GameMode gameMode, std::uint32_t amountCoin);

    /// The box that waits on the map before a level. Home's presenter tells of it.
    Engine::Task<> ClaimLootBox(Core::LootBoxType lootBoxType, int levelIndex);
    Engine::Task<> Equip(Shared::ExclusiveGarageVehicles item);
    /// Answers the skin that shards were given for; none when all of that rarity are owned.
    Engine::Task<std::optional<Shared::SkinItems>> GrantSlotMachineRewardAsync(Core::SlotMachineRewardType rewardType, int rewardAmount);
};

}  // namespace Larkspur::InterfaceAdapter
