#pragma once
// Fires a turbo and a jump everywhere on a course: a booster is there to help, wherever the player thinks of it.
#include "CrestlineSystem/TestDrive/TestDrive.h"

namespace Larkspur::Tools {

/// Prints every place where one costs a careful driver more than two parcels, or the run. True when there is none.
bool TryBoosters(const CrestlineSystem::TestDrive& testDrive, int atOnce);

}  // namespace Larkspur::Tools
