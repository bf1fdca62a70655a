#pragma once
// How courses look in each environment.
#include "Engine/Assets/Material.h"
#include "Engine/Scenes/Template.h"
#include "Shared/Course/MapTerrainData.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Shared {

/// One layer of the background: tiles side by side on one line, or single things such as clouds.
struct MapBackgroundData {
    float speed = 0;    // share of the road's: 0.5 moves half as fast. 0 fills the whole picture and stands still
    float height = 0;   // of its lower edge, from the middle of the picture
    float size = 1;     // of the drawn one
    std::vector<Engine::Asset<Engine::Sprite>> sprites;  // tiles join each other in any order
    float spacing = 0;  // between single things, about; 0 for tiles
    float spread = 0;   // how much higher some of them stand
    float drift = 0;    // units a second, also while the camera stands
    Engine::Colour tint;
    Engine::Colour ground{0, 0, 0, 0};  // what goes on below it
    DESCRIBE(MapBackgroundData, speed, height, size, sprites, spacing, spread, drift, tint, ground)
};

/// Plants and things that stand along the road.
struct MapRoadsideData {
    std::vector<Engine::Asset<Engine::Sprite>> sprites;
    float spacing = 5;    // from one to the next, about
    float depth = 2.28f;  // behind the road's front edge
    float drop = 0;       // how far their feet lie below the road
    float size = 1;       // of the drawn one, about
    bool isWide = false;  // stands on all of its width: where the road is steep it would hang in the air
    DESCRIBE(MapRoadsideData, sprites, spacing, depth, drop, size, isWide)
};

/// What bridges and platforms of a world are made of, and the colour of its water.
struct MapObstacleSprites {
    Engine::Asset<Engine::Sprite> plank, brokenPlanks, bridgePost, bridgePostBack, platform, waterSurface, waterFront;  // brokenPlanks: three of them
    DESCRIBE(MapObstacleSprites, plank, brokenPlanks, bridgePost, bridgePostBack, platform, waterSurface, waterFront)
};

struct MapEnvironmentData {
    EnvironmentType environmentType = EnvironmentType::City;
    MapTerrainData terrainData;
    std::vector<MapBackgroundData> scrollingBackgroundsData;  // the farthest first
    std::vector<MapRoadsideData> roadsideData;
    MapObstacleSprites obstacleSprites;
    DESCRIBE(MapEnvironmentData, environmentType, terrainData, scrollingBackgroundsData, roadsideData, obstacleSprites)
};

/// The template that obstacles of a type are made from.
struct ObstaclePrefabData {
    ObstacleType obstacleType = ObstacleType::Bridge;
    Engine::Asset<Engine::Template> prefab;
    DESCRIBE(ObstaclePrefabData, obstacleType, prefab)
};

/// What all courses share. Authored in assets/worlds.json.
struct BaseMapConfig {
    std::vector<MapEnvironmentData> environments;  // one a type
    std::vector<ObstaclePrefabData> obstaclePrefabDataList;
    Engine::Asset<Engine::Template> startPoint, endPoint;
    DESCRIBE(BaseMapConfig, environments, obstaclePrefabDataList, startPoint, endPoint)

    /// Throws std::out_of_range when the type has no look.
    const MapEnvironmentData& GetEnvironmentByType(EnvironmentType environmentType) const;

    static std::shared_ptr<const BaseMapConfig> Load();
};

}  // namespace Larkspur::Shared
