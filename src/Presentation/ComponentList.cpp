#include "Presentation/ComponentList.h"

#include "Presentation/GameDesign/Startup.h"

namespace Larkspur::Presentation {

void RegisterComponentTypes(Engine::ComponentTypes& types) { types.Add<GameDesign::Startup>(); }

}  // namespace Larkspur::Presentation
