#pragma once
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::InterfaceAdapter {

/// The exclusive van that may be driven once a day.
struct ViewTrialVehicle {
    Shared::VehicleCosmeticData TrialVehicleCosmetics;
    bool IsTrialVehicleAvailable = false;
    bool HasUnlockedTrial = false;
};

}  // namespace Larkspur::InterfaceAdapter
