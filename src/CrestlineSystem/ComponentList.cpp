#include "CrestlineSystem/ComponentList.h"

#include "CrestlineSystem/Facade/LevelTimerSubsystem.h"
#include "CrestlineSystem/Vehicle/VehicleSubsystem.h"

namespace Larkspur::CrestlineSystem {

void RegisterComponentTypes(Engine::ComponentTypes& types) {
    types.Add<LevelTimerSubsystem>();
    types.Add<VehicleSubsystem, Vehicle, VehicleTiltHint, VehicleStack, PackagePool, Package>();
    types.Add<BoosterLauncher, TurboBoost, JumpGlide, MonsterMini, StackFreeze>();
}

}  // namespace Larkspur::CrestlineSystem
