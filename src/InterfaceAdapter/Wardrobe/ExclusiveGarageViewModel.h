#pragma once
#include <string>
#include <vector>

#include "Common/MVVMBase/Presenter.h"
#include "Core/ValueObjects/ShopProduct.h"
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::InterfaceAdapter {

/// A van that is sold with all its clothes.
struct GarageItemView {
    Shared::VehicleCosmeticData VehicleData;
    Shared::ExclusiveGarageVehicles ItemType = Shared::ExclusiveGarageVehicles::Halloween;
    Core::ShopItems Product = Core::ShopItems::Unknown;
    bool IsPurchased = false;
    std::string GemPrice;  // to pay now
    bool IsDiscountAvailable = false;
    std::string DiscountPercentage, UndiscountedGemPrice;  // "25%" and what it would cost without; or nothing
};

struct ExclusiveGarageViewModel : Common::ViewModel {
    std::vector<GarageItemView> AvailableGarageItems;
};

}  // namespace Larkspur::InterfaceAdapter
