#include "CrestlineSystem/Map/EndlessSubsystem.h"

#include <utility>

#include "Engine/Math/Random.h"
#include "Engine/Scenes/MainLoop.h"
#include "Engine/Tasks/FrameWait.h"
#include "Shared/Course/DistanceUtils.h"

namespace Larkspur::CrestlineSystem {

using Engine::Vector3;
using Shared::UpdatableCollection;

Engine::Task<UpdatableCollection> EndlessSubsystem::InitializeAsync(std::shared_ptr<Shared::MapConfigData> mapConfig, Engine::Ref<IVehicle> vehicle,
                                                                    Engine::Ref<IMapCamera> /*mapCamera*/) {
    _mapConfig = mapConfig;
    const Engine::MainLoop::Hurry hurry;
    _vehicle = vehicle;
    kit.respawnPointGenerator->SetRunType(mapConfig->RunType());
    _endlessLevelData = Shared::EndlessLevelDataList::Load().GetRandomLevelData();
    kit.respawnPointGenerator->onRespawnPointActivated.Subscribe(*this, [this](Engine::SceneObject& point) { onSpawnPointActivated.Raise(point); });
    kit.mapFlagGenerator->onFlagActivated.Subscribe(*this, [this](const std::string& label) { onFlagPointActivated.Raise(label); });
    co_await CreateNewMapAsync();
    co_await Engine::NextFrame();
    _initialStartPosition = _mapGenerators.front()->GetRunStartTransform().Position();
    CreateWhatIsRequested().Forget();
    _isRunning = true;
    co_return UpdatableCollection{{this}, {}, {}};
}

Engine::Task<> EndlessSubsystem::CreateWhatIsRequested() {
    while (true) {
        if (std::exchange(_isMapRequested, false)) {
            _isCreatingMap = true;
            co_await CreateNewMapAsync();
            _isCreatingMap = false;
        }
        co_await Engine::NextFrame();
    }
}

Engine::Task<> EndlessSubsystem::CreateNewMapAsync() {
    co_await Engine::EndOfFrame();
    const auto& maps = _endlessLevelData.mapDataList;
    const auto mapData = maps.at(static_cast<std::size_t>(Engine::Randomness().Integer(static_cast<int>(maps.size()))));
    _mapConfig->MapData = mapData;

    Vector3 origin;
    if (!_mapGenerators.empty()) origin = _mapGenerators.back()->Object().ToWorld(_mapGenerators.back()->LastControlPoint());
    auto& generator = MapGenerator::Create("newMap", Object(), kit);
    generator.Object().SetPosition(origin);
    std::vector<Vector3> respawnPoints;
    for (const auto point : mapData->respawnPoints) respawnPoints.push_back(origin + point);
    co_await generator.GenerateMapAsync(_mapConfig, std::move(respawnPoints), static_cast<int>(_mapGenerators.size()));

    for (const auto& zone : generator.FailZones()) zone->onEnterFailZone.Subscribe(*this, [this] { onEnterFailZone.Raise(); });
    onUpdatablesAdd.Raise(generator.AllUpdatables());
    _mapGenerators.push_back(&generator);
    constexpr std::size_t mostMaps = 2;
    if (_mapGenerators.size() > mostMaps) DiscardOldest();
}

void EndlessSubsystem::DiscardOldest() {
    auto& oldest = *_mapGenerators.front();
    onUpdatablesRemove.Raise(oldest.AllUpdatables());
    const float end = oldest.GetRunEndTransform().Position().x;
    kit.respawnPointGenerator->ReleaseBefore(end);
    kit.coinPointGenerator->ReleaseBefore(end);
    kit.mapFlagGenerator->ReleaseBefore(end);
    oldest.Object().Destroy();
    _mapGenerators.erase(_mapGenerators.begin());
}

void EndlessSubsystem::ManagedUpdate() {
    if (!_isRunning) return;
    const auto van = _vehicle->GetPosition();
    for (auto* generator : _mapGenerators) generator->RecalculateEnvironment(van.x);
    if (!_isCreatingMap && IsNewestMostlyDriven(van)) _isMapRequested = true;

    constexpr float carRadius = 2;
    const int distance = Shared::DistanceUtils::CalculateTraveledDistance(_initialStartPosition, van, carRadius);
    onTravelledDistanceCalculated.Raise(distance);
    UpgradeVehicle(static_cast<float>(distance));
}

bool EndlessSubsystem::IsNewestMostlyDriven(Vector3 van) const {
    constexpr float mostly = 0.7f;
    const auto start = _mapGenerators.back()->GetRunStartTransform().Position(), end = _mapGenerators.back()->GetRunEndTransform().Position();
    return van.x > start.x && (van.XY() - start.XY()).Length() >= mostly * (end - start).Length();
}

void EndlessSubsystem::UpgradeVehicle(float traveledDistance) {
    const auto& level = _endlessLevelData;
    _vehicle->SetEngineUpgradeLevel(static_cast<int>(level.GetEngineLevel(traveledDistance)));
    _vehicle->SetGripUpgradeLevel(static_cast<int>(level.GetGribLevel(traveledDistance)));
    _vehicle->SetHandlingUpgradeLevel(static_cast<int>(level.GetHandlingLevel(traveledDistance)));
    _vehicle->SetSuspensionUpgradeLevel(static_cast<int>(level.GetSuspensionLevel(traveledDistance)));
}

void EndlessSubsystem::Restart() {
    for (auto* generator : _mapGenerators) generator->RestartMap();
}

}  // namespace Larkspur::CrestlineSystem
