#include "Common/Utilities/ComponentList.h"

#include "Common/Utilities/SceneLoader.h"

namespace Larkspur::Common {

void RegisterComponentTypes(Engine::ComponentTypes& types) { types.Add<SceneLoader, AsyncInstantiateChecker>(); }

}  // namespace Larkspur::Common
