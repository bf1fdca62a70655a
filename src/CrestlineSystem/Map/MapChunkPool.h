#pragma once
// The ground of a course: one chunk for each curve of its line, from left to right.
#include "CrestlineSystem/Map/ChunkMeshUtilities.h"
#include "Engine/Scenes/SceneObject.h"
#include "Shared/Course/MapEnvironmentData.h"

namespace Larkspur::CrestlineSystem {

/// Makes an object a part of the road: to be seen, to be driven on, and with everything that grows beside it. In clearings nothing
/// tall does.
void BuildGround(Engine::SceneObject& object, const std::vector<Engine::Vector3>& points, const std::vector<GroundGap>& gaps,
                 const std::vector<GroundGap>& clearings, const Shared::MapEnvironmentData& environment);

class MapChunkPool {
public:
    struct MapChunk {
        Engine::Ref<Engine::SceneObject> ChunkObject;
        std::vector<Engine::Vector3> Points;  // of the road, in the parent's space
    };

    /// The chunks become children of the parent. The environment must outlive the pool.
    MapChunkPool(const Shared::MapEnvironmentData& environment, Engine::SceneObject& parent, std::vector<GroundGap> gaps)
        : _environment(environment), _parent(parent), _gaps(std::move(gaps)) {}

    void InsertChunk(std::vector<Engine::Vector3> points);

    const std::vector<MapChunk>& Chunks() const { return _chunks; }
    Engine::SceneObject& Parent() const { return *_parent; }
    Engine::Vector2 GetChunkStartPoint(int chunkIndex) const { return _chunks.at(static_cast<std::size_t>(chunkIndex)).Points.front().XY(); }
    /// -1 when there is no ground at x.
    int GetChunkIndex(float x) const;
    /// The ground below x; beyond the ends of the course, its first or last point.
    Engine::Vector3 GetFixedPosition(float x) const;

private:
    const Shared::MapEnvironmentData& _environment;
    Engine::Ref<Engine::SceneObject> _parent;
    std::vector<GroundGap> _gaps;
    std::vector<MapChunk> _chunks;
};

}  // namespace Larkspur::CrestlineSystem
