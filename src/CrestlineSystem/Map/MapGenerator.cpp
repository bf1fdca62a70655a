#include "CrestlineSystem/Map/MapGenerator.h"

#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::CrestlineSystem {

MapGenerator& MapGenerator::Create(std::string name, Engine::SceneObject& parent, MapKit kit) {
    auto& course = Engine::SceneObject::Create(std::move(name), &parent);
    auto& generator = course.AddComponent<MapGenerator>();
    generator._kit = kit;
    generator._terrainGenerator = &course.AddComponent<MapTerrainGenerator>();
    generator._obstacleGenerator = &course.AddComponent<MapObstacleGenerator>();
    return generator;
}

Engine::Task<> MapGenerator::GenerateMapAsync(std::shared_ptr<Shared::MapConfigData> mapConfig, std::vector<Engine::Vector3> respawnPoints,
                                              int generatedMapCount) {
    mapConfig->Parent = Object();
    const auto mapData = mapConfig->MapData;  // an endless run soon points the configuration to its next map
    const auto& environment = mapConfig->EnvironmentData();
    co_await Engine::EndOfFrame();
    co_await _terrainGenerator->GenerateTerrains(mapConfig, generatedMapCount);
    if (_kit.backgroundGenerator) _kit.backgroundGenerator->SetScrollingBackgrounds(environment.scrollingBackgroundsData);
    SetWeather(mapConfig->SnowParticles, environment.environmentType);
    co_await Engine::EndOfFrame();
    _allUpdatables = co_await _obstacleGenerator->CreateObstaclesAsync(mapData->obstaclesData, environment, mapConfig->ObstaclePrefabsData());
    co_await Engine::EndOfFrame();
    _kit.respawnPointGenerator->Generate(std::move(respawnPoints));
    co_await Engine::NextFrame();
    _kit.coinPointGenerator->Generate(mapConfig->CoinPoints());
    co_await Engine::NextFrame();
    _kit.mapFlagGenerator->GenerateFlagPoints(mapConfig->FlagPoints);
    co_await Engine::NextFrame();
    Engine::PhysicsWorld::Current().SetGravity({0, mapData->levelGravity});
    co_await Engine::EndOfFrame();
}

void MapGenerator::SetWeather(const Shared::MapSnowParticleData& snow, Shared::EnvironmentType environment) {
    using Shared::EnvironmentType;
    if (snow.Snow) snow.Snow->Object().SetActive(environment == EnvironmentType::Mountains);
    if (snow.ChristmasSnow) snow.ChristmasSnow->Object().SetActive(environment == EnvironmentType::Christmas || environment == EnvironmentType::ChristmasDay);
}

void MapGenerator::RestartMap() {
    _terrainGenerator->ShowAll();
    _obstacleGenerator->Restart();
    _kit.respawnPointGenerator->Restart();
    _kit.coinPointGenerator->Restart();
    _kit.mapFlagGenerator->Restart();
}

}  // namespace Larkspur::CrestlineSystem
