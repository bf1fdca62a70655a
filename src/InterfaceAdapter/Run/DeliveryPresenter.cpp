/*
 * Gathers the outcome of a delivery into one view model, and answers what the player already owns
 * of a prize. Fetch notes the selected level, waits for the user and then for the slot machine's
 * prizes, and only after that reads the run's counters and the level's stars. The smaller getters
 * pass single questions on to the services, some answered at once and others through a task.
 */
#include "InterfaceAdapter/Run/DeliveryPresenter.h"

#include "Application/Rewards/LiveOpsService.h"
#include "Application/Run/GameplayService.h"
#include "Application/Run/LevelService.h"
#include "Application/Shop/UserService.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::LiveOpsService;

Task<DeliveryViewModel> DeliveryPresenter::Fetch() {
    const auto& levels = Service<Application::LevelService>();
    const int level = levels.SelectedCampaignLevel;
    const auto user = co_await Service<Application::UserService>().FetchUserData();
    // Levels count from 0, so on index 4 the machine's items come from level 4 and the draw is
    // told that level 5 is next.
    auto slotMachine = co_await MapSlotMachine(levels.GetSlotMachineItems(level), level + 1);

    const auto& run = Service<Application::GameplayService>();
    const auto& stunts = run.StuntSummary();
    // Null when the level has no progress yet; BestTime then reads "0.0". The user must stay alive
    // until the model is built, because the time is read through this pointer.
    const auto* best = user->Progress.TryGetGameLevelProgressByIndex(level);
    co_return DeliveryViewModel{.ShowTutorial = user->Progress.GameLevel < 6,
                                .LevelIndex = level,
                                .PackagesDeliveredAmount = run.DeliveredPackageAmount(),
                                .IsLevelReplayed = levels.IsReplayLevel(),
                                .CollectedStars = levels.NewCollectedStarsCount(),
                                .BestTime = Format("{0:F1}", best ? best->BestCompletionTime : 0.0f),
                                .SlotMachineRewardsView = std::move(slotMachine),
                                .StuntFlips = stunts.Flips,
                                .StuntAirtime = stunts.Airtime,
                                .StuntPerfectLandings = stunts.PerfectLandings,
                                .StuntCoins = stunts.Coins,
                                .CleanDeliveryBonus = levels.CleanDeliveryBonus(),
                                .ShouldReturnHome = levels.ShouldReturnHomeAfterLevel(level)};
}

// The items are moved into the draw, and the prizes keep the order in which the draw returns them.
Task<SlotMachineRewardsView> DeliveryPresenter::MapSlotMachine(std::vector<Core::SlotItemConfig> slotMachineItems, int nextLevel) {
    SlotMachineRewardsView view;
    for (const auto& prize : co_await Service<LiveOpsService>().DrawSlotMachinePrizes(std::move(slotMachineItems), nextLevel)) {
        // A prize is shown by its first reward type alone, so its list of types must hold at least
        // one entry: front() has no meaning on an empty list.
        view.Items.push_back({prize.SlotMachineRewardType.front(), prize.RewardAmount, prize.Weight});
    }
    co_return view;
}

// Has to be a coroutine, because the amount is converted to int after the wait. The shard getter
// below needs no conversion and hands on the service's task.
Task<int> DeliveryPresenter::GetUserCoinAmountAsync() {
    co_return static_cast<int>(co_await Service<LiveOpsService>().GetUserResourceAmount(Core::UserSoftCurrencies::Coin));
}
Task<int> DeliveryPresenter::GetUserSkinShardAmountAsync(Shared::SkinItems skin) { return Service<LiveOpsService>().GetUserShardAmount(skin); }
Task<int> DeliveryPresenter::GetUserBoosterAmountAsync(Shared::BoosterType boosterType) {
    // The amount is known at once; wrapping it in a finished task lets callers await it like the
    // other amounts.
    return Finished(Service<Application::GameplayService>().GetBoosterAmount(boosterType));
}
Asset<Sprite> DeliveryPresenter::GetSkinIcon(Shared::Rarity rarity, Shared::SkinItems awardedSkin) {
    return Service<LiveOpsService>().GetSkinIcon(rarity, awardedSkin);
}

}  // namespace Larkspur::InterfaceAdapter
