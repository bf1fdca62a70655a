#pragma once
// Builds the ground of a course, its decorations and its two ends.
#include "CrestlineSystem/Map/StartEndPoints.h"
#include "CrestlineSystem/Map/TerrainRenderer.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::CrestlineSystem {

/// Sits on the object under which the course stands; that object's end ends an unfinished generation.
class MapTerrainGenerator : public Engine::Component {
public:
    /// `generatedMapCount` is how many parts of an endless run are there already.
    Engine::Task<> GenerateTerrains(std::shared_ptr<Shared::MapConfigData> mapConfig, int generatedMapCount);

    /// Once the terrain stands: shows what the camera sees, or everything.
    void RecalculateEnvironment(float vehicleX);
    void ShowAll();

    Engine::SceneObject& GetRunStartTransform() const { return *_startPoint; }
    Engine::SceneObject& GetRunEndTransform() const { return *_endPoint; }
    FinishLine& GetFinishLine() const { return *_endPoint->GetComponentInChildren<FinishLine>(true); }
    /// Where the next part of an endless run goes on, below the course's object.
    Engine::Vector3 LastControlPoint() const { return _lastControlPoint; }

private:
    Engine::Task<> CreatePrefabClones(std::shared_ptr<const Shared::MapData> mapData, float terrainWidth);
    void GenerateCloneInstance(const Engine::Asset<Engine::Template>& prefab, const Shared::MapCloneData& cloneData, float terrainWidth);
    void CreateStartEnd(const Shared::MapConfigData& mapConfig);

    std::shared_ptr<Shared::MapConfigData> _mapConfig;  // holds the look of the ground
    std::optional<MapChunkPool> _chunkPool;
    std::optional<TerrainRenderer> _currentTerrain;
    Engine::Ref<Engine::SceneObject> _startPoint, _endPoint;
    Engine::Vector3 _lastControlPoint;
};

}  // namespace Larkspur::CrestlineSystem
