#pragma once
#include "Engine/Assets/Material.h"
#include "Engine/Assets/PhysicsMaterial.h"

namespace Larkspur::Shared {

/// TwoD: the edge that 2D cars drive on. ThreeD: a solid mesh, which they fall through.
DEFINE_ENUM(TerrainCollider, TwoD = 0, ThreeD = 1)

struct TerrainSide {
    bool enabled = false;
    Engine::Asset<Engine::Material> material;
    DESCRIBE(TerrainSide, enabled, material)
};

/// The lip: what hangs from the road's front edge.
struct TerrainCap {
    bool enabled = false;
    float width = 0;  // not read
    float height = 0.1f;
    Engine::Asset<Engine::Material> material;
    DESCRIBE(TerrainCap, enabled, width, height, material)
};

/// The slab of ground of one environment. Its front lies at z = 0, its back at z = width.
struct MapTerrainData {
    float segmentsLength = 0.25f;  // between two sampled ground points
    float width = 1;
    float height = 1;              // how far the faces reach below the ground
    bool flatBottom = false;       // they end at y = -height instead
    TerrainSide front, top;
    TerrainSide bottom;            // the hem of slabs that end in the air
    TerrainSide back;              // the low bank behind the road
    TerrainSide left, right;       // walls at gaps, as a band over the front: the camera never looks at them from the side
    float wallWave = 0.09f;        // how far they wave; built ones are straight
    TerrainCollider collider = TerrainCollider::ThreeD;
    Engine::Asset<Engine::PhysicsMaterial> physicMaterial2D;
    TerrainCap cap;
    DESCRIBE(MapTerrainData, segmentsLength, width, height, flatBottom, front, back, top, bottom, left, right, wallWave, collider, physicMaterial2D, cap)
};

}  // namespace Larkspur::Shared
