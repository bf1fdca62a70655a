/*
 * Turns obstacle records into live objects, one a frame, and gathers what they want called during
 * the run. Each record is matched to a template by type, loaded while its object is switched off,
 * and then woken. Once the last is made, all are set up together through the same Restart that
 * puts them back for a new drive.
 */
#include "CrestlineSystem/Map/MapObstacleGenerator.h"

#include "Engine/Basics/Log.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::CrestlineSystem {

using Shared::MapEnvironmentData;
using Shared::UpdatableCollection;

// The two lists are taken by value, so they last through the waits between frames.
Engine::Task<UpdatableCollection> MapObstacleGenerator::CreateObstaclesAsync(ObstacleList obstaclesData, const MapEnvironmentData& environment, PrefabList prefabs) {
    UpdatableCollection updatables;
    for (auto& data : obstaclesData) {
        if (!data) Engine::LogWarning("Skipping null obstacle data entry");
        auto* obstacle = data ? CreateObstacle(std::move(data), environment, prefabs) : nullptr;
        // Comes before the check, so a skipped record also costs a frame.
        co_await Engine::NextFrame();
        if (!obstacle) continue;
        if (auto* failZone = dynamic_cast<FailZone*>(obstacle)) _failZones.emplace_back(failZone);
        if (auto* tutorialPoint = dynamic_cast<TutorialPoint*>(obstacle)) _tutorialPoints.emplace_back(tutorialPoint);
        _activeObstacles.emplace_back(obstacle);
        updatables.Concat(obstacle->GetAllUpdatables());
    }
    Restart();
    co_return updatables;
}

Obstacle* MapObstacleGenerator::CreateObstacle(std::shared_ptr<Shared::ObstacleData> data, const MapEnvironmentData& environment, const PrefabList& prefabs) {
    const auto type = data->ObstacleType();
    // If a type is listed twice, the first entry counts.
    const auto prefab = std::ranges::find(prefabs, type, &Shared::ObstaclePrefabData::obstacleType);
    if (prefab == prefabs.end()) {
        Engine::LogError("Couldn't generate obstacle {0}, Prefab data does not exist!", Engine::EnumName(type));
        return nullptr;
    }
    if (!prefab->prefab) {
        Engine::LogError("Couldn't generate obstacle {0}, Prefab is null", Engine::EnumName(type));
        return nullptr;
    }
    auto& object = Engine::Instantiate(*prefab->prefab, &Object());
    object.SetActive(false);  // as the template should be, or the obstacle is built before it knows its record
    auto& obstacle = *object.GetComponent<Obstacle>();
    obstacle.Load(std::move(data), environment);
    object.SetActive(true);
    return &obstacle;
}

void MapObstacleGenerator::Restart() {
    for (const auto& obstacle : _activeObstacles) obstacle->SetActive(true);
    // A second pass, so that no obstacle is set up while another still waits to be switched on.
    for (const auto& obstacle : _activeObstacles) obstacle->ReSetup();
}

}  // namespace Larkspur::CrestlineSystem
