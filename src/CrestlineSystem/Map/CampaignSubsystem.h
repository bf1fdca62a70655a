#pragma once
// The course of a campaign level: builds it, tells what happens on it, and measures how far the van has come.
#include "CrestlineSystem/Abstraction/IMapSubsystem.h"
#include "CrestlineSystem/Map/MapGenerator.h"
#include "Engine/Text/Texts.h"

namespace Larkspur::CrestlineSystem {

class CampaignSubsystem : public Engine::Component, public IMapSubsystem, public Shared::IFrameUpdatable {
public:
    MapKit kit;
    // The flag that marks how far one came the last time.
    Engine::Term bestRunMarkerCaption{"best_run_marker_caption"}, bestRunMarkerText{"best_run_marker"};
    float bestRunMarkerSpawnLead = 15;  // it is placed when the van is so close: then there is ground below it
    DESCRIBE(CampaignSubsystem, kit, bestRunMarkerCaption, bestRunMarkerText, bestRunMarkerSpawnLead)

    Engine::Task<Shared::UpdatableCollection> InitializeAsync(std::shared_ptr<Shared::MapConfigData> mapConfig, Engine::Ref<IVehicle> vehicle,
                                                              Engine::Ref<IMapCamera> mapCamera) override;
    std::vector<float> GetRespawnPointsRatios() const override { return _respawnPointsRatios; }
    void Restart() override { _mapGenerator->RestartMap(); }
    /// Marks a share of the way from 0 to 1; 0 takes the marker away.
    void ShowBestRunMarker(float routeProgress);

    Engine::Event<> onFinishLineReached;
    Engine::Event<const std::string&> onTutorialPointReached;  // the tutorial's id
    // At every update: whole units to the end and from the start, and the share of the way that lies behind the van.
    Engine::Event<int> onRemainingDistanceCalculated;
    Engine::Event<float> onRatioVehiclePositionCalculated;
    Engine::Event<int> onTravelledDistanceCalculated;

    int UpdateInterval() const override { return 2; }
    void ManagedUpdate() override;

private:
    Engine::Vector3 RunStart() const { return _mapGenerator->GetRunStartTransform().Position(); }
    Engine::Vector3 RunEnd() const { return _mapGenerator->GetRunEndTransform().Position(); }
    void RelayEvents();
    void TrySpawnBestRunMarker(float vehicleX);

    MapGenerator* _mapGenerator = nullptr;
    Engine::Ref<IVehicle> _vehicle;
    std::vector<float> _respawnPointsRatios;
    std::optional<float> _pendingBestRunMarkerX;
};

}  // namespace Larkspur::CrestlineSystem
