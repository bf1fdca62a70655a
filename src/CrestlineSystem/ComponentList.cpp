#include "CrestlineSystem/ComponentList.h"

#include "CrestlineSystem/Facade/LevelTimerSubsystem.h"

namespace Larkspur::CrestlineSystem {

void RegisterComponentTypes(Engine::ComponentTypes& types) { types.Add<LevelTimerSubsystem>(); }

}  // namespace Larkspur::CrestlineSystem
