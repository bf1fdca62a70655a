#pragma once
// Drives up to every hole of a course at every low speed, as players do who stop to look, and finds the places where a van hangs for good.
#include "CrestlineSystem/TestDrive/TestDrive.h"

namespace Larkspur::Tools {

struct HoleTrialResult {
    int approaches = 0, stuck = 0;
    int holes = 0, holesWithStuck = 0;
};

/// Prints every approach after which neither pedal frees the van.
HoleTrialResult TryHoles(CrestlineSystem::TestDrive& testDrive);

}  // namespace Larkspur::Tools
