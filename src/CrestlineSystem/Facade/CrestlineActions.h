#pragma once
// What may be done to a run. Valid until the run stops.
#include "CrestlineSystem/Facade/LevelTimerSubsystem.h"
#include "CrestlineSystem/Map/CampaignSubsystem.h"
#include "CrestlineSystem/Vehicle/VehicleSubsystem.h"
#include "Shared/Updates/Updater.h"

namespace Larkspur::CrestlineSystem {

class CrestlineActions {
public:
    CrestlineActions(VehicleSubsystem& vehicle, LevelTimerSubsystem& timer, IMapSubsystem& map, Shared::Updater& updater)
        : _vehicle(vehicle), _timer(timer), _map(map), _updater(updater) {}

    // ---- pedals and boosters
    void Accelerate() const { _vehicle.Vehicle().Gas(); }
    void StopAcceleration() const { _vehicle.Vehicle().ReleaseGas(); }
    /// Brakes, or drives backwards once the van stands.
    void Brake() const { _vehicle.Vehicle().Brake(); }
    void StopBrake() const { _vehicle.Vehicle().ReleaseBrake(); }
    /// False when nothing came of it, as of one that still runs.
    bool ActivateBooster(Shared::BoosterType boosterType) const { return _vehicle.BoosterLauncher().ActivateBooster(boosterType); }

    // ---- the air lesson
    void SetHighAirHeight(float height) const { _vehicle.Vehicle().stuntTracker.highAirHeight = height; }
    void ShowTiltHint(Shared::TiltHint hint) const { _vehicle.Vehicle().tiltHint->Show(hint); }

    // ---- the end of a run, and another try
    /// Brings the van to a stand behind the finish.
    void SetRunComplete() const { _vehicle.Vehicle().SetRunComplete(); }
    void WindDownEngineSound() const { _vehicle.Vehicle().WindDownEngineSound(); }
    /// The van back to the start, with all its parcels.
    void ResetVehicle() const;
    /// Goes on at a respawn point, with the time that was recorded there.
    Engine::Task<> ReviveVehicle(Engine::Vector3 position, float time) const;
    /// The course as it was at the start, and the time of this try at 0.
    void Restart() const;
    /// A flag where the best run so far ended, as a share of the way. There is none in an endless run.
    void ShowBestRunMarker(float routeProgress) const;

    // ---- the clock
    /// Zeroes it; it stands until ResumeTimer.
    void StartTimer() const { _timer.StartTimer(); }
    void StopTimer() const { _timer.StopTimer(); }
    /// The boosters fall silent with it: sounds know nothing of a world that stands still.
    void PauseTimer() const;
    void ResumeTimer() const;

private:
    void Replace(const std::optional<Shared::UpdatableReplace>& replace) const;

    VehicleSubsystem& _vehicle;
    LevelTimerSubsystem& _timer;
    IMapSubsystem& _map;
    Shared::Updater& _updater;
};

}  // namespace Larkspur::CrestlineSystem
