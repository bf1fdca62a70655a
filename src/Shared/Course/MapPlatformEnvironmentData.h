#pragma once
// How platforms that are built to measure look in an environment.
#include "Engine/Basics/Describe.h"
#include "Engine/Math/Vectors.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Shared {

/// Which of a platform's measures a decoration follows.
DEFINE_ENUM(ScalingType, None = 0, XOnly = 1, YOnly = 2, Both = 3, XIndependent = 4, YIndependent = 5, Smallest = 6, Largest = 7)
DEFINE_ENUM(HorizontalAnchorType, Centre = 0, Left = 1, Right = 2)
DEFINE_ENUM(VerticalAnchorType, Centre = 0, Top = 1, Bottom = 2)

/// One decoration on a platform.
struct MapSpriteEnvironmentData {
    Engine::Rect uvRect;
    Engine::Vector3 placementOffset{0, 0, -1.1f};
    Engine::Vector2 defaultDimensions{0.5f, 0.5f};
    ScalingType scaling = ScalingType::None;
    HorizontalAnchorType horizontalAnchor = HorizontalAnchorType::Centre;
    VerticalAnchorType verticalAnchor = VerticalAnchorType::Centre;
    float rotation = 0;
    DESCRIBE(MapSpriteEnvironmentData, uvRect, placementOffset, defaultDimensions, scaling, horizontalAnchor, verticalAnchor, rotation)

    Engine::Vector3 CalculatePosition(Engine::Vector3 vertexOffset) const { return vertexOffset * placementOffset; }
    Engine::Vector2 CalculateDimensions(Engine::Vector2 scale) const;
    /// Where a decoration of this size lies when its anchor is at the position.
    Engine::Rect GetRect(Engine::Vector3 position, Engine::Vector2 size) const;
};

struct MapPlatformEnvironmentData {
    EnvironmentType environmentType = EnvironmentType::City;
    std::vector<float> uIntervals{1};
    Engine::Rect topSurfaceUVs, frontSurfaceUVs, sideSurfaceUVs;
    Engine::Vector3 defaultDimensions{10, 0.5f, 1.5f};
    float outlineWidth = 0.05f;
    std::vector<MapSpriteEnvironmentData> sprites;
    DESCRIBE(MapPlatformEnvironmentData, environmentType, uIntervals, topSurfaceUVs, frontSurfaceUVs, sideSurfaceUVs, defaultDimensions,
             outlineWidth, sprites)
};

}  // namespace Larkspur::Shared
