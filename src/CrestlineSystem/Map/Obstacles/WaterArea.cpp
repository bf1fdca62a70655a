#include "CrestlineSystem/Map/Obstacles/WaterArea.h"

namespace Larkspur::CrestlineSystem {

void WaterArea::Generate() {
    Object().SetLocalRotation(Record().localRotation.Normalized());
    const auto& water = Record().waterBuoyancyData;
    waterBuoyancy->density = water.density;
    waterBuoyancy->linearDrag = water.linearDrag;
    waterBuoyancy->angularDrag = water.angularDrag;
    waterBuoyancy->flowAngle = water.flowAngle;
    waterBuoyancy->flowMagnitude = water.flowMagnitude;
    waterBuoyancy->flowVariation = water.flowVariation;
    waterBuoyancy->surfaceLevel = Record().height / 2;
    waterBuoyancy->Object().GetComponent<Engine::BoxCollider>()->SetSize({Record().width, Record().height});
}

}  // namespace Larkspur::CrestlineSystem
