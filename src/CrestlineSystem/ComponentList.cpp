#include "CrestlineSystem/ComponentList.h"

#include "CrestlineSystem/Facade/LevelTimerSubsystem.h"
#include "CrestlineSystem/Vehicle/Vehicle.h"

namespace Larkspur::CrestlineSystem {

void RegisterComponentTypes(Engine::ComponentTypes& types) {
    types.Add<LevelTimerSubsystem>();
    types.Add<Vehicle, VehicleTiltHint, VehicleStack, PackagePool, Package>();
}

}  // namespace Larkspur::CrestlineSystem
