/*
 * Passes changes to the player's progress, boosters, coins and vehicles to the services, and
 * rebuilds the views that show them where the method does so itself. The booster methods answer
 * with the service's own bool. Reviving takes two calls, a check of the balance and then the
 * payment. The methods at the end hand back the service's task and refresh nothing.
 */
#include "InterfaceAdapter/Shop/UserController.h"

#include "Application/Rewards/LiveOpsService.h"
#include "Application/Settings/SettingsService.h"
#include "Application/Shop/UserService.h"
#include "InterfaceAdapter/Home/HomeViewModel.h"
#include "InterfaceAdapter/Home/LayoutViewModel.h"
#include "InterfaceAdapter/Map/MapViewModel.h"
#include "InterfaceAdapter/Run/GameplayViewModel.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::UserService;
using Shared::BoosterType;
using Shared::RunType;

Task<bool> UserController::TryRecoverProgressFromCloud() {
    const bool isRecovered = co_await Service<UserService>().TryRecoverProgressFromCloud();
    // Without a recovered save nothing has changed, so language and views stay as they are.
    if (!isRecovered) co_return false;
    // The recovered save may hold another language, so localization is set up again before the
    // views are rebuilt.
    co_await Service<Application::SettingsService>().InitializeLocalization();
    co_await UpdateViews<HomeViewModel, LayoutViewModel>();
    co_return true;
}

Task<bool> UserController::TryPurchaseBoosterByCoin(BoosterType boosterType, RunType runType) {
    const bool isGiven = co_await Service<UserService>().TryPurchaseBoosterByCoin(boosterType, runType);
    // The map is refreshed too, and just when the booster was given.
    if (isGiven) co_await UpdateViews<HomeViewModel, LayoutViewModel, MapViewModel>();
    co_return isGiven;
}

Task<Application::GemsForCoins> UserController::CanPurchaseBoosterUsingGems(BoosterType boosterType) {
    return Service<UserService>().CanPurchaseBoosterUsingGems(boosterType);
}

Task<bool> UserController::TryPurchaseBoosterByGem(BoosterType boosterType, RunType runType, int gemAmount) {
    const bool isGiven = co_await Service<UserService>().TryPurchaseBoosterByGem(boosterType, runType, gemAmount);
    // Runs whatever the answer, unlike the coin purchase above.
    co_await UpdateViews<HomeViewModel, LayoutViewModel, MapViewModel>();
    co_return isGiven;
}

Task<bool> UserController::TrySaveBoosterByGem(std::vector<BoosterType> boosters, RunType runType) {
    const bool isGiven = co_await Service<UserService>().TrySaveBoosterByGem(std::move(boosters), runType);
    // Refreshes the gameplay view in place of home and map, as the boosters are kept after a run.
    // The list was moved into the service and must not be read here.
    if (isGiven) co_await UpdateViews<LayoutViewModel, GameplayViewModel>();
    co_return isGiven;
}

Task<bool> UserController::TrySaveBoosterByWatchAds(std::vector<BoosterType> boosters, RunType runType) {
    const bool isGiven = co_await Service<UserService>().TrySaveBoostersByWatchAds(std::move(boosters), runType);
    if (isGiven) co_await UpdateViews<LayoutViewModel, GameplayViewModel>();
    co_return isGiven;
}

Task<bool> UserController::IsValidReviveVehicleByCoin(int amount) {
    const auto userData = co_await Service<UserService>().FetchUserData();
    // Reads the balance and reserves nothing, so the answer can be out of date by the time of
    // payment. A balance equal to the amount is enough.
    co_return userData->Resources.Coins >= amount;
}

// The payment itself: its own bool tells whether the coins were taken. No view is refreshed here.
Task<bool> UserController::TryDecreaseResource(Core::GameMode gameMode, std::uint32_t amountCoin) {
    return Service<UserService>().TryDecreaseResource(
        Core::UserSoftCurrencies::Coin, amountCoin,
        gameMode == Core::GameMode::Challenge ? Core::GameDomains::EndlessGame : Core::GameDomains::CampaignGame, Core::GameResourceDomain::Revive);
}

Task<> UserController::ClaimLootBox(Core::LootBoxType lootBoxType, int levelIndex) {
    return Service<UserService>().GiveLevelLootBox(lootBoxType, levelIndex);
}
Task<> UserController::Equip(Shared::ExclusiveGarageVehicles item) { return Service<UserService>().EquipExclusiveCosmetic(item); }

Task<std::optional<Shared::SkinItems>> UserController::GrantSlotMachineRewardAsync(Core::SlotMachineRewardType rewardType, int rewardAmount) {
    // Goes to LiveOpsService, not UserService like the rest of the rewards here.
    return Service<Application::LiveOpsService>().GiveSlotMachinePrize(rewardType, rewardAmount);
}

}  // namespace Larkspur::InterfaceAdapter
