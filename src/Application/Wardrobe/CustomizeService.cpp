#include "Application/Wardrobe/CustomizeService.h"

#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;

void CustomizeService::OnInitialize() {}

Task<CosmeticDto> CustomizeService::GetCosmeticDto() { return NotYet(); }

Shared::VehicleCosmeticData CustomizeService::GetEquippedCosmeticData(const Core::UserData& userData) const {
    const auto& worn = userData.Cosmetics;
    return GameDesignConfig().CosmeticConfig.GetVehicleData({worn.EquippedSkin, worn.EquippedTopper, worn.EquippedTrail, worn.EquippedWheel});
}

template <class TItem>
Task<bool> CustomizeService::EquipCosmetic(TItem) { return NotYet(); }
template <class TItem>
Task<> CustomizeService::AddToOwnedCosmetics(TItem) { return NotYet(); }
template <class TItem>
std::optional<TItem> CustomizeService::TryGetItemById(const std::string&) const {
    NotYet();
    return {};
}
Shared::CosmeticType CustomizeService::GetCosmeticTypeFromId(const std::string&) const { return NotYet(); }

#define FOR_EACH_KIND(TItem)                                                      \
    template Task<bool> CustomizeService::EquipCosmetic(TItem);                   \
    template Task<> CustomizeService::AddToOwnedCosmetics(TItem);                 \
    template std::optional<TItem> CustomizeService::TryGetItemById(const std::string&) const;
FOR_EACH_KIND(Shared::SkinItems)
FOR_EACH_KIND(Shared::TopperItems)
FOR_EACH_KIND(Shared::TrailItems)
FOR_EACH_KIND(Shared::WheelItems)
#undef FOR_EACH_KIND

}  // namespace Larkspur::Application
