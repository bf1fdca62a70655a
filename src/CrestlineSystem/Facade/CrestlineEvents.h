/*
 * Hands out references to the events of the van, its boosters and the course, so that a listener
 * need not know which part raises them. Nothing is stored here but the two subsystems: a call
 * walks from them to the owner of the event, and the reference is good only as long as that owner
 * lives. Events that only a campaign has go through Campaign(), which checks the map's type at
 * every call.
 */
#pragma once
// What happens in a run. Valid until the run stops.
#include "CrestlineSystem/Map/CampaignSubsystem.h"
#include "CrestlineSystem/Map/EndlessSubsystem.h"
#include "CrestlineSystem/Vehicle/VehicleSubsystem.h"

namespace Larkspur::CrestlineSystem {

class CrestlineEvents {
public:
    CrestlineEvents(VehicleSubsystem& vehicle, IMapSubsystem& map) : _vehicle(vehicle), _map(map) {}

    // ---- the end
    /// The bottom parcel has touched the ground.
    Engine::Event<>& onLoseGame() const { return _vehicle.Vehicle().onLastPackageHitFloor; }
    Engine::Event<>& onEnterFailZone() const { return _map.onEnterFailZone; }
    // Throws in an endless run before there is anything to subscribe to, so ask for the run type
    // first.
    Engine::Event<>& onCampaignLevelFinished() const { return Campaign().onFinishLineReached; }

    // ---- the way
    Engine::Event<int>& onTravelledDistanceCalculated() const {
        // The pointer cast gives null for a campaign map instead of throwing, so this one works in
        // both kinds of run.
        auto* endless = dynamic_cast<EndlessSubsystem*>(&_map);
        return endless ? endless->onTravelledDistanceCalculated : Campaign().onTravelledDistanceCalculated;
    }
    Engine::Event<int>& onLevelRemainingDistanceCalculated() const { return Campaign().onRemainingDistanceCalculated; }
    Engine::Event<float>& onLevelVehiclePositionRatioCalculated() const { return Campaign().onRatioVehiclePositionCalculated; }
    Engine::Event<const std::string&>& onTutorialPointReached() const { return Campaign().onTutorialPointReached; }
    // In a campaign the argument is the respawn point's object, passed on by CampaignSubsystem.
    Engine::Event<Engine::SceneObject&>& onCheckPointReached() const { return _map.onSpawnPointActivated; }
    Engine::Event<const std::string&>& onFlagPointActivated() const { return _map.onFlagPointActivated; }
    Engine::Event<>& onCoinCollected() const { return _map.onCoinCollected; }

    // ---- the van
    Engine::Event<float>& onVehicleRotationChanged() const { return _vehicle.Vehicle().onVehicleRotationChanged; }
    // Reached through a component of the van, which must be set there before the call; the same
    // holds for the stack's event below.
    Engine::Event<float>& onVehicleRpmCalculated() const { return _vehicle.Vehicle().engineRpmSound->onVehicleRpmCalculated; }
    Engine::Event<>& onStuntAirborne() const { return _vehicle.Vehicle().stuntTracker.onAirborne; }
    Engine::Event<>& onStuntHighAir() const { return _vehicle.Vehicle().stuntTracker.onHighAir; }
    Engine::Event<const Shared::StuntLanding&>& onStuntLanded() const { return _vehicle.Vehicle().stuntTracker.onLanded; }
    Engine::Event<>& onAnyPackageJointBroke() const { return _vehicle.Vehicle().stack->onAnyPackageJointBroke; }
    Engine::Event<Shared::BoosterType>& onBoosterFinished() const { return _vehicle.BoosterLauncher().onBoosterFinished; }
    Engine::Event<Shared::BoosterType, float>& onActiveBoosterElapsedTime() const { return _vehicle.BoosterLauncher().onBoosterElapsedTimeChange; }
    Engine::Event<Shared::BoosterType>& onBoosterReady() const { return _vehicle.BoosterLauncher().onBoosterReady; }

private:
    /// Throws std::bad_cast in an endless run, which has no such events.
    CampaignSubsystem& Campaign() const { return dynamic_cast<CampaignSubsystem&>(_map); }

    VehicleSubsystem& _vehicle;
    // Kept as the interface; its real type decides which of the calls above work.
    IMapSubsystem& _map;
};

}  // namespace Larkspur::CrestlineSystem
