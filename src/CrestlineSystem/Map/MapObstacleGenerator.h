#pragma once
// Makes a course's obstacles, one a frame.
#include "CrestlineSystem/Map/Obstacles/Zones.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::CrestlineSystem {

/// Sits on the object under which the course stands; that object's end ends an unfinished generation.
class MapObstacleGenerator : public Engine::Component {
public:
    using ObstacleList = std::vector<std::shared_ptr<Shared::ObstacleData>>;
    using PrefabList = std::vector<Shared::ObstaclePrefabData>;

    /// Done with everything on the obstacles that wants to be called during the run. What lacks a record or a template is logged and left out.
    /// The environment must outlive the obstacles.
    Engine::Task<Shared::UpdatableCollection> CreateObstaclesAsync(ObstacleList obstaclesData, const Shared::MapEnvironmentData& environment, PrefabList prefabs);
    /// Wakes every obstacle and puts it back, so that what stands on them can be placed again.
    void Restart();

    const std::vector<Engine::Ref<FailZone>>& FailZones() const { return _failZones; }
    const std::vector<Engine::Ref<TutorialPoint>>& TutorialPoints() const { return _tutorialPoints; }

private:
    Obstacle* CreateObstacle(std::shared_ptr<Shared::ObstacleData> data, const Shared::MapEnvironmentData& environment, const PrefabList& prefabs);

    std::vector<Engine::Ref<Obstacle>> _activeObstacles;
    std::vector<Engine::Ref<FailZone>> _failZones;
    std::vector<Engine::Ref<TutorialPoint>> _tutorialPoints;
};

}  // namespace Larkspur::CrestlineSystem
