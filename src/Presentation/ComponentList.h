/*
 * Declares the one call that registers the presentation's component types.
 */
#pragma once
#include "Engine/Scenes/ComponentTypes.h"

namespace Larkspur::Presentation {

void RegisterComponentTypes(Engine::ComponentTypes& types);

}  // namespace Larkspur::Presentation
