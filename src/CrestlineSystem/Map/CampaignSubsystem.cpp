#include "CrestlineSystem/Map/CampaignSubsystem.h"

#include "Shared/Course/DistanceUtils.h"

namespace Larkspur::CrestlineSystem {

using namespace Shared::DistanceUtils;
using Shared::MapConfigData;

namespace {

constexpr float carRadius = 2;

}  // namespace

Engine::Task<Shared::UpdatableCollection> CampaignSubsystem::InitializeAsync(std::shared_ptr<MapConfigData> mapConfig, Engine::Ref<IVehicle> vehicle,
                                                                             Engine::Ref<IMapCamera> /*mapCamera*/) {
    _vehicle = vehicle;
    _mapGenerator = &MapGenerator::Create("LevelMapGenerator", Object());
    Shared::UpdatableCollection updatables{{this}, {}, {}};
    co_await _mapGenerator->GenerateMapAsync(mapConfig, mapConfig->MapData->respawnPoints, 0);
    updatables.Concat(_mapGenerator->AllUpdatables());
    RelayEvents();
    for (const auto point : mapConfig->MapData->respawnPoints) _respawnPointsRatios.push_back(CalculatePositionRatio(point, RunStart(), RunEnd()));
    co_return updatables;
}

void CampaignSubsystem::RelayEvents() {
    _mapGenerator->GetFinishLine().onVehicleCollide.Subscribe(*this, [this] { onFinishLineReached.Raise(); });
    for (const auto& zone : _mapGenerator->FailZones()) zone->onEnterFailZone.Subscribe(*this, [this] { onEnterFailZone.Raise(); });
    for (const auto& point : _mapGenerator->TutorialPoints()) {
        point->onReached.Subscribe(*this, [this](const std::string& id) { onTutorialPointReached.Raise(id); });
    }
}

void CampaignSubsystem::ManagedUpdate() {
    const auto van = _vehicle->GetPosition();
    _mapGenerator->RecalculateEnvironment(van.x);
    onRemainingDistanceCalculated.Raise(CalculateRemainingDistance(RunEnd(), van, carRadius));
    onTravelledDistanceCalculated.Raise(CalculateTraveledDistance(RunStart(), van, carRadius));
    onRatioVehiclePositionCalculated.Raise(CalculatePositionRatio(van, RunStart(), RunEnd()));
}

}  // namespace Larkspur::CrestlineSystem
