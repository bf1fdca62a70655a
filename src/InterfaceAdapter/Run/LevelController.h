#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Run/ViewLoseRun.h"
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::InterfaceAdapter {

/// Chooses, starts and ends campaign levels, and runs of the weekly challenge. Levels count from 0.
///
/// To play: select a level, then PlayCampaignGame. To play again after a loss: RestartLevel, then GameplayController::RestartGame.
/// At the end of a run: FinishLevel or FinishLostRun, then GameplayController::StopGame.
class LevelController : public AppController {
public:
    int SelectedLevelIndex() const;
    int LevelsCount() const;
    void SetLevelAsSelected(int levelIndex);
    void SetNextLevelAsSelected();

    /// Both answer whether the run can be driven.
    Engine::Task<bool> PlayCampaignGame();
    Engine::Task<bool> PlayCampaignGameWithTrialVehicle(Shared::VehicleCosmeticData trialVehicleCosmeticData);
    /// The weekly challenge.
    Engine::Task<bool> PlayEndlessGame();
    Engine::Task<> RestartLevel(int levelIndex);

    Engine::Task<> FinishLevel(int levelIndex, bool isWin, bool isPlayerQuit);
    /// Ends it as lost.
    Engine::Task<ViewLoseRun> FinishLostRun(int levelIndex);
    /// The new stars have been shown.
    void ConsumeNewLyStarsCount();

private:
    Engine::Task<bool> Play(std::optional<Shared::VehicleCosmeticData> trialVehicleCosmeticData);
};

}  // namespace Larkspur::InterfaceAdapter
