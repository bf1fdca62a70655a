/*
 * Moves the player through levels by way of the level service, which keeps the selected level and
 * does the starting and finishing. Playing takes two steps, starting the level and then trying to
 * run it, and the second happens only if the first succeeds. A restart ends the old try before it
 * starts the next. A lost run is finished first, and its result is then gathered from three
 * services into one view.
 */
#include "InterfaceAdapter/Run/LevelController.h"

#include "Application/Run/LevelService.h"
#include "Application/Shop/UpgradeService.h"
#include "Application/Shop/UserService.h"
#include "InterfaceAdapter/Run/GameplayViewModel.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::LevelService;

int LevelController::SelectedLevelIndex() const { return Service<LevelService>().SelectedCampaignLevel; }
int LevelController::LevelsCount() const { return Service<LevelService>().LevelsCount(); }
void LevelController::SetLevelAsSelected(int levelIndex) { Service<LevelService>().SelectedCampaignLevel = levelIndex; }
// Does not compare with LevelsCount, so a caller on the last level has to check for that first.
void LevelController::SetNextLevelAsSelected() { ++Service<LevelService>().SelectedCampaignLevel; }

Task<bool> LevelController::PlayCampaignGame() { return Play(std::nullopt); }
Task<bool> LevelController::PlayCampaignGameWithTrialVehicle(Shared::VehicleCosmeticData trialVehicleCosmeticData) {
    return Play(std::move(trialVehicleCosmeticData));
}

Task<bool> LevelController::Play(std::optional<Shared::VehicleCosmeticData> trialVehicleCosmeticData) {
    auto& levels = Service<LevelService>();
    // Copied before the first wait, so that both steps use the same level even if the selection
    // changes in between.
    const int level = levels.SelectedCampaignLevel;
    // False here means that no run was tried, and the trial vehicle is left unused.
    if (!co_await levels.StartCampaignLevel(level)) co_return false;
    if (trialVehicleCosmeticData) co_return co_await levels.TryRunLevel(level, std::move(*trialVehicleCosmeticData));
    co_return co_await levels.TryRunLevel(level);
}

Task<bool> LevelController::PlayEndlessGame() { return Service<LevelService>().StartEndlessRun(); }

Task<> LevelController::RestartLevel(int levelIndex) {
    auto& levels = Service<LevelService>();
    // The old try is closed as not won and quit by the player, before the level is started anew.
    co_await levels.FinishLevel(levelIndex, false, true);
    // The views are refreshed only if the start succeeds. The task carries no result, so the
    // caller is not told of a refused start.
    if (co_await levels.StartCampaignLevel(levelIndex)) co_await UpdateViews<GameplayViewModel>();
}

Task<> LevelController::FinishLevel(int levelIndex, bool isWin, bool isPlayerQuit) {
    return Service<LevelService>().FinishLevel(levelIndex, isWin, isPlayerQuit);
}

Task<ViewLoseRun> LevelController::FinishLostRun(int levelIndex) {
    // Must come first: the lose reward read next is the one of the last finished level. It is
    // copied before the later waits, so another finish cannot change it halfway.
    co_await Service<LevelService>().FinishLevel(levelIndex, false, false);
    const auto reward = Service<LevelService>().LastLoseReward();
    auto hint = co_await Service<Application::UpgradeService>().GetUpgradeHint();
    const auto user = co_await Service<Application::UserService>().FetchUserData();
    // With a FirstSessionLevelCount of 3, players at game level 0 to 2 get no hint, even if the
    // upgrade service found one.
    if (user->Progress.GameLevel < Common::MvvmRepo::GameDesignConfig().CoreLoopConfig.FirstSessionLevelCount) hint.reset();  // home has no buttons for it yet
    ViewLoseRun run{.Reason = reward.Reason,
                    .RouteProgress = reward.RouteProgress,
                    .BestRouteProgress = reward.BestRouteProgress,
                    .RemainingDistance = reward.RemainingDistance,
                    .CoinsEarned = reward.TotalCoins(),
                    .HasUpgradeHint = hint.has_value()};
    // Without a hint the feature and the cost keep their defaults, so readers have to look at
    // HasUpgradeHint first.
    if (hint) {
        run.UpgradeHintFeature = hint->Feature;
        run.UpgradeHintCost = hint->CoinCost;
    }
    co_return run;
}

// Sets the count back to 0, so that the same stars are not taken for new ones again.
void LevelController::ConsumeNewLyStarsCount() { Service<LevelService>().SetNewlyEarnedStarsCount(0); }

}  // namespace Larkspur::InterfaceAdapter
