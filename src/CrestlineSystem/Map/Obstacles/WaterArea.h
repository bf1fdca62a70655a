#pragma once
// A body of water: things float and drift in it, and splash where they break its surface.
#include "CrestlineSystem/Map/Obstacles/Obstacle.h"
#include "Engine/Physics/BuoyancyEffector.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::CrestlineSystem {

class WaterArea : public ObstacleOf<Shared::WaterAreaData> {
public:
    Engine::Ref<Engine::BuoyancyEffector> waterBuoyancy;
    DESCRIBE(WaterArea, waterBuoyancy)

protected:
    void Generate() override;
    float CalculateCameraBoundsWidth() const override { return Record().width; }
    void OnActiveChanged(bool isActive) override { waterBuoyancy->Object().SetActive(isActive); }
};

}  // namespace Larkspur::CrestlineSystem
