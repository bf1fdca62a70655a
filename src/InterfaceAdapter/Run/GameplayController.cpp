/*
 * Hands the player's actions during a run to the gameplay service, which holds the state of the
 * run. The one state kept here is a flag against stopping twice at once. Calls that change what
 * the screen was set up with, such as a restart or a granted booster, also refresh the gameplay
 * views once the service is done.
 */
#include "InterfaceAdapter/Run/GameplayController.h"

#include "Application/Run/GameplayService.h"
#include "Engine/Basics/Busy.h"
#include "InterfaceAdapter/Run/GameplayViewModel.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::GameplayService;

bool GameplayController::IsVehicleOnGround() const { return Service<GameplayService>().IsVehicleOnGround(); }
int GameplayController::CurrentLevelIndex() const { return Service<GameplayService>().CurrentLevelIndex(); }
// Only two modes are told apart: an endless run is Challenge, and everything else counts as
// Campaign.
Core::GameMode GameplayController::GameMode() const {
    return Service<GameplayService>().IsEndlessRun() ? Core::GameMode::Challenge : Core::GameMode::Campaign;
}

void GameplayController::StartAccelerating() { Service<GameplayService>().Accelerate(); }
void GameplayController::StopAccelerating() { Service<GameplayService>().StopAcceleration(); }
void GameplayController::StartDecelerating() { Service<GameplayService>().DecelerateStart(); }
void GameplayController::StopDecelerating() { Service<GameplayService>().DecelerateEnd(); }
bool GameplayController::UseBooster(Shared::BoosterType boosterType) { return Service<GameplayService>().ActiveBooster(boosterType); }

void GameplayController::PauseGame() { Service<GameplayService>().Pause(); }
void GameplayController::UnPauseGame() { Service<GameplayService>().UnPause(); }
void GameplayController::HoldForTutorial() { Service<GameplayService>().HoldForTutorial(); }
void GameplayController::ReleaseTutorialHold() { Service<GameplayService>().ReleaseTutorialHold(); }
void GameplayController::ShowTiltHint(Shared::TiltHint hint) { Service<GameplayService>().ShowTiltHint(hint); }
Task<> GameplayController::GrantTutorialBooster(Shared::BoosterType boosterType) {
    co_await Service<GameplayService>().GrantTutorialBooster(boosterType);
    // Comes after the grant has finished, so that the refreshed model already counts the new
    // booster.
    co_await UpdateViews<GameplayViewModel>();
}

void GameplayController::SetExpiredStarCount(int count) { Service<GameplayService>().SetExpiredStarCount(count); }
void GameplayController::LoseByTimeUp() { Service<GameplayService>().LoseByTimeUp(); }
Task<> GameplayController::ReviveVehicle(bool isByAd) { return Service<GameplayService>().ReviveVehicle(isByAd); }
Task<> GameplayController::RestartGame() {
    co_await Service<GameplayService>().RestartGame();
    co_await UpdateViews<GameplayViewModel>();
}

Task<> GameplayController::StopGame() {
    // A second call during a stop returns at once and does not wait for the first. Its end
    // therefore does not mean that the game has stopped.
    if (_isStoppingGame) {
        LogWarning("We are already in the process of stopping game!");
        co_return;
    }
    const Busy busy(_isStoppingGame);
    // The task is kept so that it can be waited for first and asked for its result later.
    const auto stop = Service<GameplayService>().StopGame();
    co_await WhenAny(stop);  // also when it fails
    // The pause is lifted only when the stop has ended, whether it succeeded or failed. Awaiting
    // the stop directly would skip this line on a failure and leave the game paused.
    UnPauseGame();
    // Throws the failure of the stop, if there was one, on to the caller.
    stop.GetResult();
}

}  // namespace Larkspur::InterfaceAdapter
