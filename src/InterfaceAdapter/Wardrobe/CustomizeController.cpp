/*
 * Sends all four kinds of item through one template, which has CustomizeService equip the item and
 * then refreshes the wardrobe's view model. Reading what is worn goes through the user data
 * instead.
 */
#include "InterfaceAdapter/Wardrobe/CustomizeController.h"

#include "Application/Shop/UserService.h"
#include "Application/Wardrobe/CustomizeService.h"
#include "InterfaceAdapter/Wardrobe/UpgradeViewModel.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;

template <class TItem>
Task<bool> CustomizeController::Equip(TItem item) {
    const bool isEquipped = co_await Service<Application::CustomizeService>().EquipCosmetic(item);
    // A refusal leaves the views alone. After a success the answer waits until UpdateViews has
    // finished, so a caller who gets true does not overtake the refresh.
    if (isEquipped) co_await UpdateViews<UpgradeViewModel>();
    co_return isEquipped;
}

Task<bool> CustomizeController::EquipSkin(Shared::SkinItems item) { return Equip(item); }
Task<bool> CustomizeController::EquipWheel(Shared::WheelItems item) { return Equip(item); }
Task<bool> CustomizeController::EquipTopper(Shared::TopperItems item) { return Equip(item); }
Task<bool> CustomizeController::EquipTrail(Shared::TrailItems item) { return Equip(item); }

Task<Shared::VehicleCosmeticData> CustomizeController::GetEquippedCosmetics() {
    const auto user = co_await Service<Application::UserService>().FetchUserData();
    co_return Service<Application::CustomizeService>().GetEquippedCosmeticData(*user);
}

}  // namespace Larkspur::InterfaceAdapter
