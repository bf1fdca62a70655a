#pragma once
#include "Core/GameDesign/ReviveConfig.h"
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::InterfaceAdapter {

/// Drives the run: pedals, boosters, pauses, revives.
class GameplayController : public AppController {
public:
    bool IsVehicleOnGround() const;
    int CurrentLevelIndex() const;
    /// Of the present run, or the last one.
    Core::GameMode GameMode() const;

    void StartAccelerating();
    void StopAccelerating();
    void StartDecelerating();
    void StopDecelerating();
    /// False when it did not work; then none is taken.
    bool UseBooster(Shared::BoosterType boosterType);

    void PauseGame();
    void UnPauseGame();
    /// Stops the time for a lesson, besides any pause.
    void HoldForTutorial();
    void ReleaseTutorialHold();
    void ShowTiltHint(Shared::TiltHint hint);
    Engine::Task<> GrantTutorialBooster(Shared::BoosterType boosterType);

    /// How many stars the clock has taken.
    void SetExpiredStarCount(int count);
    void LoseByTimeUp();
    Engine::Task<> ReviveVehicle(bool isByAd);
    Engine::Task<> RestartGame();
    Engine::Task<> StopGame();

private:
    bool _isStoppingGame = false;
};

}  // namespace Larkspur::InterfaceAdapter
