#pragma once
// Turns the road's points into the slab of ground that one sees: the road's strip on top, its lip, and the soil in front.
//
// The camera looks slightly down: what lies deeper is drawn higher. So the strip's picture lies flat on the road and its lower part
// hangs over the edge as the lip. Pictures follow the road, not the height above the sea, or their layers would ignore the hills.
#include "Engine/Assets/Mesh.h"
#include "Shared/Course/MapTerrainData.h"

namespace Larkspur::CrestlineSystem {

/// A mesh and the materials of its lists of triangles.
struct CombinedMeshes {
    Engine::Mesh Mesh;
    std::vector<Engine::Asset<Engine::Material>> Materials;
};

/// A hole in the road, from the upper edge of a wall that falls to that of the next one, which rises.
struct GroundGap {
    float from = 0, to = 0;
    DESCRIBE(GroundGap, from, to)
};

namespace ChunkMeshUtilities {

/// Ground steeper than 60 degrees is a wall. `points` is the whole road. A wall that falls onto a lower road is no gap.
std::vector<GroundGap> FindGaps(const std::vector<Engine::Vector3>& points);

/// The ground under one part of the road. Nothing is drawn in gaps; the ground ends there with a rounded edge.
CombinedMeshes GenerateMesh(const std::vector<Engine::Vector3>& points, const std::vector<GroundGap>& gaps, const Shared::MapTerrainData& terrainData);

}  // namespace ChunkMeshUtilities

}  // namespace Larkspur::CrestlineSystem
