#pragma once
// One course: its line, its obstacles and what stands beside it.
#include <memory>

#include "Engine/Scenes/Template.h"
#include "Shared/Course/ObstacleData.h"

namespace Larkspur::Shared {

DEFINE_ENUM(ControlPointMode, Free = 0, Aligned = 1, Mirrored = 2)

/// The course's line as a chain of Bezier curves: points 3i to 3i+3 form curve i.
struct MapSplineData {
    std::vector<Vector3> controlPoints{{}};
    std::vector<ControlPointMode> controlPointModes{ControlPointMode::Free};  // for course editors
    DESCRIBE(MapSplineData, controlPoints, controlPointModes)
};

/// A place of a decoration.
struct MapCloneData {
    Vector3 position;
    Quaternion rotation;
    Vector3 scale{1, 1, 1};  // not applied
    float offset = 0;        // above the ground
    DESCRIBE(MapCloneData, position, rotation, scale, offset)
};

/// A decoration and all its places.
struct MapPrefabData {
    Engine::Asset<Engine::Template> prefabToClone;
    std::vector<MapCloneData> clonesData;
    DESCRIBE(MapPrefabData, prefabToClone, clonesData)
};

struct MapData {
    std::string id;
    std::string mapName;
    EnvironmentType environmentType = EnvironmentType::City;
    MapSplineData splineData;
    std::vector<MapPrefabData> prefabPoolData;
    std::vector<std::shared_ptr<ObstacleData>> obstaclesData;
    std::vector<Vector3> respawnPoints;
    float levelGravity = -9.8f;
};

}  // namespace Larkspur::Shared
