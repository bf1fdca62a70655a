/*
 * Builds a level through a MapGenerator, raises the events of its parts again as its own, and at
 * each update reports how far the van has come. InitializeAsync must be done before the other
 * methods are called, since it sets the van and the generator from which the start and end of the
 * run are read. A best-run marker is only noted when asked for; the updates place it once the van
 * is near.
 */
#include "CrestlineSystem/Map/CampaignSubsystem.h"

#include "Engine/Scenes/MainLoop.h"
#include "Shared/Course/DistanceUtils.h"

namespace Larkspur::CrestlineSystem {

using namespace Shared::DistanceUtils;
using Shared::MapConfigData;

Engine::Task<Shared::UpdatableCollection> CampaignSubsystem::InitializeAsync(std::shared_ptr<MapConfigData> mapConfig, Engine::Ref<IVehicle> vehicle,
                                                                             Engine::Ref<IMapCamera> /*mapCamera*/) {
    const Engine::MainLoop::Hurry hurry;
    _vehicle = vehicle;
    kit.respawnPointGenerator->SetRunType(mapConfig->RunType());
    _mapGenerator = &MapGenerator::Create("LevelMapGenerator", Object(), kit);
    Shared::UpdatableCollection updatables{{this}, {}, {}};
    co_await _mapGenerator->GenerateMapAsync(mapConfig, mapConfig->MapData->respawnPoints, 0);
    updatables.Concat(_mapGenerator->AllUpdatables());
    // The finish line, fail zones and tutorial points are asked of the generator, so the map must
    // be generated before they are subscribed to. The ratios below need its start and end as well.
    RelayEvents();
    for (const auto point : mapConfig->MapData->respawnPoints) _respawnPointsRatios.push_back(CalculatePositionRatio(point, RunStart(), RunEnd()));
    co_return updatables;
}

void CampaignSubsystem::RelayEvents() {
    kit.respawnPointGenerator->onRespawnPointActivated.Subscribe(*this, [this](Engine::SceneObject& point) { onSpawnPointActivated.Raise(point); });
    kit.coinPointGenerator->onCoinCollected.Subscribe(*this, [this] { onCoinCollected.Raise(); });
    _mapGenerator->GetFinishLine().onVehicleCollide.Subscribe(*this, [this] { onFinishLineReached.Raise(); });
    for (const auto& zone : _mapGenerator->FailZones()) zone->onEnterFailZone.Subscribe(*this, [this] { onEnterFailZone.Raise(); });
    for (const auto& point : _mapGenerator->TutorialPoints()) {
        point->onReached.Subscribe(*this, [this](const std::string& id) { onTutorialPointReached.Raise(id); });
    }
}

void CampaignSubsystem::ManagedUpdate() {
    const auto van = _vehicle->GetPosition();
    _mapGenerator->RecalculateEnvironment(van.x);
    TrySpawnBestRunMarker(van.x);
    onRemainingDistanceCalculated.Raise(CalculateRemainingDistance(RunEnd(), van, vanRadius));
    onTravelledDistanceCalculated.Raise(CalculateTraveledDistance(RunStart(), van, vanRadius));
    onRatioVehiclePositionCalculated.Raise(CalculatePositionRatio(van, RunStart(), RunEnd()));
}

void CampaignSubsystem::ShowBestRunMarker(float routeProgress) {
    // The old marker goes at once and a waiting one is dropped, so 0 leaves none. With a run from
    // x 0 to 200, a progress of 0.25 waits for x 50, and anything above 1 counts as the end.
    kit.mapFlagGenerator->HideMarker();
    _pendingBestRunMarkerX.reset();
    if (routeProgress > 0) _pendingBestRunMarkerX = Engine::Lerp(RunStart().x, RunEnd().x, std::min(routeProgress, 1.0f));
}

void CampaignSubsystem::TrySpawnBestRunMarker(float vehicleX) {
    // A marker at x 50 with a lead of 15 is tried from x 35 on.
    if (!_pendingBestRunMarkerX || vehicleX < *_pendingBestRunMarkerX - bestRunMarkerSpawnLead) return;
    // The position is forgotten only when the marker was shown; otherwise the next update tries
    // again.
    if (kit.mapFlagGenerator->TryShowMarker(*_pendingBestRunMarkerX, bestRunMarkerCaption.Text(), bestRunMarkerText.Text())) _pendingBestRunMarkerX.reset();
}

}  // namespace Larkspur::CrestlineSystem
