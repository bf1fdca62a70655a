#pragma once
// What can be asked of a run. Valid until the run stops.
#include "CrestlineSystem/Facade/LevelTimerSubsystem.h"
#include "CrestlineSystem/Vehicle/VehicleSubsystem.h"
#include "CrestlineSystem/Abstraction/IMapSubsystem.h"

namespace Larkspur::CrestlineSystem {

class CrestlineProperties {
public:
    CrestlineProperties(const VehicleSubsystem& vehicle, const LevelTimerSubsystem& timer, const IMapSubsystem& map)
        : _vehicle(vehicle), _timer(timer), _map(map) {}

    /// Where the respawn points lie on the way, from 0 to 1.
    std::vector<float> RespawnPositionsRatios() const { return _map.GetRespawnPointsRatios(); }
    int DeliveredPackageCount() const { return _vehicle.Vehicle().stack->GetDeliveredPackageCount(); }
    float ElapsedTime() const { return _timer.ElapsedTime(); }
    float TotalElapsedTime() const { return _timer.TotalElapsedTime; }
    bool IsVehicleOnGround() const { return _vehicle.Vehicle().IsGrounded(); }
    /// The middle of the highest parcel that is still held; none without one.
    std::optional<Engine::Vector3> HighestParcel() const {
        const auto& parcels = _vehicle.Vehicle().stack->ActiveStackPackages();
        return parcels.empty() ? std::nullopt : std::optional(parcels.back()->Object().Position());
    }

private:
    const VehicleSubsystem& _vehicle;
    const LevelTimerSubsystem& _timer;
    const IMapSubsystem& _map;
};

}  // namespace Larkspur::CrestlineSystem
