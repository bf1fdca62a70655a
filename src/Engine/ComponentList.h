#pragma once
#include "Engine/Scenes/ComponentTypes.h"

namespace Larkspur::Engine {

/// The engine's own component types.
void RegisterComponentTypes(ComponentTypes& types);

}  // namespace Larkspur::Engine
