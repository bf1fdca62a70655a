/*
 * Builds the road's ground chunk by chunk, with its collider, mesh and scenery, and tells where
 * the road lies at a given x. The lookups read the stored points, not the collider or the mesh,
 * and rely on chunks being inserted from left to right with x rising inside each.
 */
#include "CrestlineSystem/Map/MapChunkPool.h"

#include <utility>

#include "CrestlineSystem/Map/HoleFloor.h"
#include "CrestlineSystem/Map/RoadsideScenery.h"
#include "Engine/Graphics/MeshRenderer.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Scenes/Layers.h"

namespace Larkspur::CrestlineSystem {

using Engine::Vector2;
using Engine::Vector3;

void BuildGround(Engine::SceneObject& object, const std::vector<Vector3>& points, const std::vector<GroundGap>& gaps, const std::vector<GroundGap>& clearings,
                 const Shared::MapEnvironmentData& environment) {
    const auto& terrainData = environment.terrainData;
    object.tag = "Ground";
    object.layer = Engine::LayerNumber("Road");
    if (terrainData.collider == Shared::TerrainCollider::TwoD && points.size() >= 2) {
        std::vector<Vector2> line;
        for (const auto point : points) line.push_back(point.XY());
        auto& edge = object.AddComponent<Engine::EdgeCollider>();
        edge.SetMaterial(terrainData.physicMaterial2D);
        edge.SetPoints(std::move(line));
        // Only a chunk wholly inside a gap counts: for a gap from 40 to 60, one from 45 to 55 does
        // and one from 35 to 45 does not. HoleFloor works on the edge collider, so it is added
        // only where there is one.
        const auto reachesDown = [&](const GroundGap& gap) { return points.front().x >= gap.from && points.back().x <= gap.to; };
        if (std::ranges::any_of(gaps, reachesDown)) object.AddComponent<HoleFloor>();
    }
    auto ground = ChunkMeshUtilities::GenerateMesh(points, gaps, terrainData);
    auto& renderer = object.AddComponent<Engine::MeshRenderer>();
    renderer.mesh = Engine::Asset<Engine::Mesh>(std::make_shared<Engine::Mesh>(std::move(ground.Mesh)));
    renderer.materials = std::move(ground.Materials);
    // Looks upwards from the object, which therefore has to hang below its parent already; without
    // Surroundings nothing is planted.
    if (const auto* surroundings = object.GetComponentInParent<Surroundings>()) RoadsideScenery::Plant(object, points, gaps, clearings, *surroundings);
}

void MapChunkPool::InsertChunk(std::vector<Vector3> points) {
    auto& chunk = Engine::SceneObject::Create("Chunk", _parent.Get());
    BuildGround(chunk, points, _gaps, {}, _environment);
    // The points are moved only now, after BuildGround has read them.
    _chunks.push_back({chunk, std::move(points)});
}

int MapChunkPool::GetChunkIndex(float x) const {
    // Both ends count, so an x shared by two chunks gives the left one.
    const auto found = std::ranges::find_if(_chunks, [x](const MapChunk& chunk) { return x >= chunk.Points.front().x && x <= chunk.Points.back().x; });
    return found == _chunks.end() ? -1 : static_cast<int>(found - _chunks.begin());
}

Vector3 MapChunkPool::GetFixedPosition(float x) const {
    // Needs at least one chunk, as front() and back() of an empty list are undefined.
    const auto first = _chunks.front().Points.front().XY(), last = _chunks.back().Points.back().XY();
    if (x <= first.x) return first;
    if (x >= last.x) return last;
    const int index = GetChunkIndex(x);
    if (index < 0) return last;
    const auto& points = _chunks[static_cast<std::size_t>(index)].Points;
    // The first point at or past x, so the point before it lies left of x and the divisor is above
    // zero. Between (0, 0) and (4, 2), x = 1 is a quarter of the way and gives (1, 0.5).
    const auto next = std::ranges::lower_bound(points, x, {}, &Vector3::x);
    if (next == points.begin()) return next->XY();
    const auto from = *(next - 1);
    return Engine::Lerp(from.XY(), next->XY(), (x - from.x) / (next->x - from.x));
}

}  // namespace Larkspur::CrestlineSystem
