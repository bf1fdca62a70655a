#pragma once
#include "Engine/Basics/Describe.h"

namespace Larkspur::Shared {

/// One landing: what the van did in the air and how it came down.
struct StuntLanding {
    float Airtime = 0;  // seconds
    int BackFlips = 0;  // whole ones; 0 when they went forward
    int FrontFlips = 0;
    float LandingTilt = 0;  // degrees, 0 to 180
    bool IsStunt = false;
    bool IsPerfect = false;
    bool IsCrashed = false;
    DESCRIBE(StuntLanding, Airtime, BackFlips, FrontFlips, LandingTilt, IsStunt, IsPerfect, IsCrashed)
};

}  // namespace Larkspur::Shared
