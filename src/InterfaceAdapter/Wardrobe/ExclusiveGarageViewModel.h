#pragma once
#include <string>
#include <vector>

#include "Common/MVVMBase/Presenter.h"
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::InterfaceAdapter {

/// A van that is sold with all its clothes.
struct GarageItemView {
    Shared::VehicleCosmeticData VehicleData;
    Shared::ExclusiveGarageVehicles ItemType = Shared::ExclusiveGarageVehicles::Halloween;
    std::string ItemName;
    bool IsPurchased = false;
    std::string GemPrice;
    bool IsDiscountAvailable = false;
    std::string DiscountPercentage;  // "25%", or nothing
};

struct ExclusiveGarageViewModel : Common::ViewModel {
    std::vector<GarageItemView> AvailableGarageItems;
};

}  // namespace Larkspur::InterfaceAdapter
