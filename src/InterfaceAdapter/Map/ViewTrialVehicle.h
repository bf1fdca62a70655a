#pragma once
#include "Application/Rewards/LiveOpsService.h"

namespace Larkspur::InterfaceAdapter {

/// The exclusive van that may be driven once a day.
struct ViewTrialVehicle {
    Shared::VehicleCosmeticData TrialVehicleCosmetics;
    bool IsTrialVehicleAvailable = false;
    bool HasUnlockedTrial = false;
};

inline ViewTrialVehicle MapTrialVehicle(const Application::LiveOpsService& liveOps) {
    return {.TrialVehicleCosmetics = liveOps.GetTrialVehicleCosmetics(),
            .IsTrialVehicleAvailable = liveOps.IsTrialVehicleAvailable(),
            .HasUnlockedTrial = liveOps.HasUnlockedTrial()};
}

}  // namespace Larkspur::InterfaceAdapter
