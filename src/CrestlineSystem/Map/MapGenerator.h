#pragma once
// Builds one course, or one part of an endless run: ground, backgrounds and weather, obstacles, and what lies on them.
#include "CrestlineSystem/Map/MapBackgroundGenerator.h"
#include "CrestlineSystem/Map/MapItems/CoinPoint.h"
#include "CrestlineSystem/Map/MapItems/FlagPoint.h"
#include "CrestlineSystem/Map/MapItems/RespawnPoint.h"
#include "CrestlineSystem/Map/MapObstacleGenerator.h"
#include "CrestlineSystem/Map/MapTerrainGenerator.h"

namespace Larkspur::CrestlineSystem {

/// What all parts of an endless run share: the background, and what places the things that lie on a course.
struct MapKit {
    Engine::Ref<MapBackgroundGenerator> backgroundGenerator;  // may be missing
    Engine::Ref<MapRespawnPointGenerator> respawnPointGenerator;
    Engine::Ref<MapCoinPointGenerator> coinPointGenerator;
    Engine::Ref<MapFlagGenerator> mapFlagGenerator;
    DESCRIBE(MapKit, backgroundGenerator, respawnPointGenerator, coinPointGenerator, mapFlagGenerator)
};

/// Sits on the object under which the course stands; that object's end ends everything.
class MapGenerator : public Engine::Component {
public:
    /// A new object under the parent, on which the course will stand.
    static MapGenerator& Create(std::string name, Engine::SceneObject& parent, MapKit kit);

    /// Over many frames: one for each obstacle and decoration. The first course of a run is entered at the end of it.
    Engine::Task<> GenerateMapAsync(std::shared_ptr<Shared::MapConfigData> mapConfig, std::vector<Engine::Vector3> respawnPoints, int generatedMapCount);
    /// From now on its sky, its weather and its gravity hold, in a fade of so many seconds.
    void Enter(float fadeSeconds = 0);
    /// Puts the course back as it was at the start of the run.
    void RestartMap();
    void RecalculateEnvironment(float vehicleX) { _terrainGenerator->RecalculateEnvironment(vehicleX); }

    Engine::SceneObject& GetRunStartTransform() const { return _terrainGenerator->GetRunStartTransform(); }
    Engine::SceneObject& GetRunEndTransform() const { return _terrainGenerator->GetRunEndTransform(); }
    FinishLine& GetFinishLine() const { return _terrainGenerator->GetFinishLine(); }
    Engine::Vector3 LastControlPoint() const { return _terrainGenerator->LastControlPoint(); }
    const std::vector<Engine::Ref<FailZone>>& FailZones() const { return _obstacleGenerator->FailZones(); }
    const std::vector<Engine::Ref<TutorialPoint>>& TutorialPoints() const { return _obstacleGenerator->TutorialPoints(); }
    /// Of all obstacles.
    const Shared::UpdatableCollection& AllUpdatables() const { return _allUpdatables; }
    const Shared::MapEnvironmentData& Environment() const { return *_environment; }

private:
    void LoadArt() const;

    MapKit _kit;
    std::shared_ptr<Shared::MapConfigData> _mapConfig;
    const Shared::MapEnvironmentData* _environment = nullptr;  // the configuration's
    float _gravity = 0;
    MapTerrainGenerator* _terrainGenerator = nullptr;
    MapObstacleGenerator* _obstacleGenerator = nullptr;
    Shared::UpdatableCollection _allUpdatables;
};

}  // namespace Larkspur::CrestlineSystem
