/*
 * Declares the function that enters Common's component types in a registry.
 */
#pragma once
#include "Engine/Scenes/ComponentTypes.h"

namespace Larkspur::Common {

void RegisterComponentTypes(Engine::ComponentTypes& types);

}  // namespace Larkspur::Common
