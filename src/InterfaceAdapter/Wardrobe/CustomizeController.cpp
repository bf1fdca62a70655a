#include "InterfaceAdapter/Wardrobe/CustomizeController.h"

#include "Application/Wardrobe/CustomizeService.h"
#include "InterfaceAdapter/Wardrobe/UpgradeViewModel.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;

template <class TItem>
Task<bool> CustomizeController::Equip(TItem item) {
    const bool isEquipped = co_await Service<Application::CustomizeService>().EquipCosmetic(item);
    if (isEquipped) co_await UpdateViews<UpgradeViewModel>();
    co_return isEquipped;
}

Task<bool> CustomizeController::EquipSkin(Shared::SkinItems item) { return Equip(item); }
Task<bool> CustomizeController::EquipWheel(Shared::WheelItems item) { return Equip(item); }
Task<bool> CustomizeController::EquipTopper(Shared::TopperItems item) { return Equip(item); }
Task<bool> CustomizeController::EquipTrail(Shared::TrailItems item) { return Equip(item); }

}  // namespace Larkspur::InterfaceAdapter
