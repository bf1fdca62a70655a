/*
 * Turns a course's spline into ground, valleys, decorations and the two ends, spread over several
 * frames. Each curve of the spline becomes one chunk, and decorations hang on the chunks, so the
 * chunks have to come first. What shows and hides ground around the vehicle is made last; until
 * then RecalculateEnvironment and ShowAll do nothing.
 */
#include "CrestlineSystem/Map/MapTerrainGenerator.h"

#include "CrestlineSystem/Map/Surroundings.h"
#include "CrestlineSystem/Map/Valley.h"
#include "Engine/Tasks/FrameWait.h"
#include "Shared/Course/Spline.h"

namespace Larkspur::CrestlineSystem {

using Engine::Vector3;
using Shared::MapConfigData;

Engine::Task<> MapTerrainGenerator::GenerateTerrains(std::shared_ptr<MapConfigData> mapConfig, int generatedMapCount) {
    _mapConfig = mapConfig;
    const auto& terrainData = mapConfig->EnvironmentData().terrainData;
    const Shared::Spline spline(mapConfig->MapData->splineData.controlPoints);

    std::vector<std::vector<Vector3>> curves;
    std::vector<Vector3> road;
    for (int curve = 0; curve < spline.GetCurveCount(); ++curve) {
        curves.push_back(Shared::SplineSegmenter::GetCurvePoints(spline, curve, terrainData.segmentsLength));
        road.insert(road.end(), curves.back().begin(), curves.back().end());
    }
    auto& surroundings = Object().AddComponent<Surroundings>();
    surroundings.Choose(*mapConfig);
    auto gaps = ChunkMeshUtilities::FindGaps(road);
    for (const auto& gap : gaps) {
        // A gap's ends must be the exact x of points on this road, since both searches compare for
        // equality.
        const auto from = std::ranges::find(road, gap.from, &Vector3::x);
        const auto to = std::find_if(from, road.end(), [&](Vector3 point) { return point.x == gap.to; });
        Valley::Open(Object(), *from, *to, surroundings.Valley());
    }
    // Takes the gaps over, so the valleys have to be opened before.
    _chunkPool.emplace(mapConfig->EnvironmentData(), Object(), std::move(gaps));
    constexpr std::size_t chunksAFrame = 5;
    for (std::size_t curve = 0; curve < curves.size(); ++curve) {
        _chunkPool->InsertChunk(std::move(curves[curve]));
        // Waits after curves 0, 5, 10 and so on: one chunk is made before the first wait, then
        // five between waits.
        if (curve % chunksAFrame == 0) co_await Engine::NextFrame();
    }

    co_await CreatePrefabClones(mapConfig->MapData, terrainData.width);
    _lastControlPoint = spline.ControlPoints.back();
    CreateStartEnd(*mapConfig);
    if (mapConfig->RunType() == Shared::RunType::Endless) {
        // In an endless run only the first part shows its start, and no part shows its end.
        if (generatedMapCount > 0) _startPoint->GetComponent<CourseEnd>()->Hide();
        _endPoint->GetComponent<CourseEnd>()->Hide();
    }
    constexpr float margin = 2;
    _currentTerrain.emplace(*_chunkPool, margin);
}

void MapTerrainGenerator::RecalculateEnvironment(float vehicleX) {
    if (_currentTerrain) _currentTerrain->UpdateTerrain(vehicleX);
}

void MapTerrainGenerator::ShowAll() {
    if (_currentTerrain) _currentTerrain->ShowAll();
}

Engine::Task<> MapTerrainGenerator::CreatePrefabClones(std::shared_ptr<const Shared::MapData> mapData, float terrainWidth) {
    // The shared pointer held by this task keeps the records alive over the waits, even if the
    // configuration moves on to its next map.
    for (const auto& prefab : mapData->prefabPoolData) {
        for (const auto& clone : prefab.clonesData) {
            GenerateCloneInstance(prefab.prefabToClone, clone, terrainWidth);
            co_await Engine::NextFrame();
        }
    }
}

/// It hangs below the chunk of ground on which it stands, and is shown and hidden with it.
void MapTerrainGenerator::GenerateCloneInstance(const Engine::Asset<Engine::Template>& prefab, const Shared::MapCloneData& cloneData, float terrainWidth) {
    const auto ground = _chunkPool->GetFixedPosition(cloneData.position.x);
    // A negative index falls back to the first chunk.
    const int chunk = std::max(_chunkPool->GetChunkIndex(ground.x), 0);
    auto& clone = Engine::Instantiate(*prefab, _chunkPool->Chunks()[static_cast<std::size_t>(chunk)].ChunkObject.Get());
    clone.SetLocalRotation(cloneData.rotation.Normalized());
    // The record's own y is not used: the height is the ground plus the offset. With a width of
    // 10, a z of 14 becomes 10 and one of -2 becomes 0.
    clone.SetLocalPosition({ground.x, ground.y + cloneData.offset, std::clamp(cloneData.position.z, 0.0f, terrainWidth)});
}

void MapTerrainGenerator::CreateStartEnd(const MapConfigData& mapConfig) {
    const auto place = [&](const Engine::Asset<Engine::Template>& prefab, Vector3 position) {
        auto& object = Engine::Instantiate(*prefab, &Object());
        object.SetLocalPosition(position);
        object.GetComponent<CourseEnd>()->Build(mapConfig);
        return Engine::Ref(object);
    };
    const auto& controlPoints = mapConfig.MapData->splineData.controlPoints;
    // There must be at least one control point, as the first and last of them place the two ends.
    _startPoint = place(mapConfig.StartPointPrefab(), controlPoints.front());
    _endPoint = place(mapConfig.EndPointPrefab(), controlPoints.back());
}

}  // namespace Larkspur::CrestlineSystem
