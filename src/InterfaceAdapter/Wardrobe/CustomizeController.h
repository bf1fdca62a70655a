#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::InterfaceAdapter {

/// Dresses the van. Each answers whether it wears the item now: only owned ones can be worn.
class CustomizeController : public AppController {
public:
    Engine::Task<bool> EquipSkin(Shared::SkinItems item);
    Engine::Task<bool> EquipWheel(Shared::WheelItems item);
    Engine::Task<bool> EquipTopper(Shared::TopperItems item);
    Engine::Task<bool> EquipTrail(Shared::TrailItems item);

    /// What the van wears now.
    Engine::Task<Shared::VehicleCosmeticData> GetEquippedCosmetics();

private:
    template <class TItem>
    Engine::Task<bool> Equip(TItem item);
};

}  // namespace Larkspur::InterfaceAdapter
