/*
 * Builds a course over many frames, then hands its sky, snow and gravity to the world on demand.
 * Generation goes from ground to obstacles to the points beside the road, since coins and flags
 * find their height by casting down on what already stands there. It also stores the environment
 * and gravity that entering the course reads, so generation has to be under way before Enter is
 * called. Restarting keeps the same order for the same reason.
 */
#include "CrestlineSystem/Map/MapGenerator.h"

#include "Engine/Graphics/ArtPages.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Graphics/Renderer.h"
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
    _mapConfig = mapConfig;
    _environment = &mapConfig->EnvironmentData();
    _gravity = mapData->levelGravity;
    co_await Engine::EndOfFrame();
    co_await _terrainGenerator->GenerateTerrains(mapConfig, generatedMapCount);
    co_await Engine::EndOfFrame();
    _allUpdatables = co_await _obstacleGenerator->CreateObstaclesAsync(mapData->obstaclesData, *_environment, mapConfig->ObstaclePrefabsData());
    co_await Engine::EndOfFrame();
    _kit.respawnPointGenerator->Generate(respawnPoints);
    co_await Engine::NextFrame();
    _kit.coinPointGenerator->Generate(mapConfig->CoinPoints());
    co_await Engine::NextFrame();
    _kit.mapFlagGenerator->GenerateFlagPoints(mapConfig->FlagPoints, Object().Position().y);
    co_await Engine::NextFrame();
    LoadArt();
    // A count of 0 means the first course, which takes effect at once with no fade. Later parts
    // leave the current sky and gravity alone until Enter is called for them.
    if (generatedMapCount == 0) Enter();
    co_await Engine::EndOfFrame();
}

/// Long before the van comes to where it is seen.
void MapGenerator::LoadArt() const {
    auto art = Engine::Renderer::TexturesOf(Object());
    for (const auto& layer : _environment->scrollingBackgroundsData) {
        for (const auto& sprite : layer.sprites) art.push_back(sprite->texture.get());
    }
    Engine::ArtPage::LoadAhead(std::move(art)).Forget();
}

void MapGenerator::Enter(float fadeSeconds) {
    using Shared::EnvironmentType;
    const auto world = _environment->environmentType;
    const auto let = [fadeSeconds](const Engine::Ref<Engine::ParticleSystem>& snow, bool isFalling) {
        if (!snow) return;
        snow->isEmitting = isFalling;  // what is in the air comes down
        snow->startsFull = fadeSeconds == 0;
        // During a fade, snow that has to stop keeps its object active, so flakes already out can
        // still fall. With fadeSeconds 0 the object is switched off at once.
        if (isFalling || fadeSeconds == 0) snow->Object().SetActive(isFalling);
    };
    let(_mapConfig->SnowParticles.Snow, world == EnvironmentType::Mountains);
    let(_mapConfig->SnowParticles.ChristmasSnow, world == EnvironmentType::Christmas || world == EnvironmentType::ChristmasDay);
    if (_kit.backgroundGenerator) _kit.backgroundGenerator->SetScrollingBackgrounds(_environment->scrollingBackgroundsData, fadeSeconds);
    // Gravity belongs to the whole physics world and changes at once, even when the sky fades.
    Engine::PhysicsWorld::Current().SetGravity({0, _gravity});
}

// Hidden ground is shown and obstacles are put back first; coins and flags would otherwise be
// placed by what the last drive left behind.
void MapGenerator::RestartMap() {
    _terrainGenerator->ShowAll();
    _obstacleGenerator->Restart();
    _kit.respawnPointGenerator->Restart();
    _kit.coinPointGenerator->Restart();
    _kit.mapFlagGenerator->Restart();
}

}  // namespace Larkspur::CrestlineSystem
