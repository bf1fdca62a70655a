#pragma once
#include <string>
#include <vector>

#include "Engine/Basics/Describe.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Shared {

/// One stack of parcels, as authored.
struct StackData {
    std::string id;
    std::vector<PackageType> packages;  // from the bottom to the top
    std::vector<int> jointStiffness;    // frequency of each parcel's joint; the last entry is the top parcel's
    std::vector<int> jointBreakForce;   // of the top parcel's joint, by the number of parcels left minus one
    float damping = 0;
    float setBreakForceDelay = 0;       // seconds until the top parcel can break off
    DESCRIBE(StackData, id, packages, jointStiffness, jointBreakForce, damping, setBreakForceDelay)
};

}  // namespace Larkspur::Shared
