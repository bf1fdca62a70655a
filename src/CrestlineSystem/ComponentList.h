/*
 * Declares the one call that registers the driving's component types.
 */
#pragma once
#include "Engine/Scenes/ComponentTypes.h"

namespace Larkspur::CrestlineSystem {

void RegisterComponentTypes(Engine::ComponentTypes& types);

}  // namespace Larkspur::CrestlineSystem
