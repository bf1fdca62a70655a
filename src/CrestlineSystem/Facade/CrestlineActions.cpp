/*
 * Carries out the actions on a run that need more than a plain forward to one part, by calling the
 * van, the clock, the course and the updater in turn. When the van's reset or revival returns a
 * replacement of updatables, Replace hands it to the updater; an empty one changes nothing.
 */
#include "CrestlineSystem/Facade/CrestlineActions.h"

namespace Larkspur::CrestlineSystem {

void CrestlineActions::Replace(const std::optional<Shared::UpdatableReplace>& replace) const {
    if (replace) _updater.ReplaceFrameUpdatables(*replace);
}

void CrestlineActions::ResetVehicle() const { Replace(_vehicle.ResetVehicle()); }

Engine::Task<> CrestlineActions::ReviveVehicle(Engine::Vector3 position, float time) const {
    // The time is set before the wait, the updater is told after it.
    _timer.UpdateElapsedTime(time);
    Replace(co_await _vehicle.ReviveVehicle(position));
    _map.Restart();  // not before: the van lay in the hole, where it may break a new bridge
}

void CrestlineActions::PauseTimer() const {
    _timer.PauseTimer();
    for (auto* sound : _vehicle.BoosterLauncher().Sounds()) sound->Pause();
}

void CrestlineActions::ResumeTimer() const {
    _timer.ResumeTimer();
    for (auto* sound : _vehicle.BoosterLauncher().Sounds()) sound->Resume();
}

void CrestlineActions::Restart() const {
    // Leaves the clock standing and the total time untouched, so ResumeTimer must follow.
    _timer.ResetTimer();
    _map.Restart();
}

void CrestlineActions::ShowBestRunMarker(float routeProgress) const {
    // On a map of another kind the cast gives null and the call does nothing.
    if (auto* campaign = dynamic_cast<CampaignSubsystem*>(&_map)) campaign->ShowBestRunMarker(routeProgress);
}

}  // namespace Larkspur::CrestlineSystem
