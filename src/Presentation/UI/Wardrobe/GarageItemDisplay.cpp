/*
 * Fills one card of the garage and switches it between standing in front and standing in the dark.
 * UpdateUI dresses the van from the view, but takes the four icons from the catalogue's set for
 * the same item type. ShowInFront changes only the side panel, the trail and the tint, so the
 * turning carousel never dresses a van again.
 */
#include "Presentation/UI/Wardrobe/GarageItemDisplay.h"

#include "Common/MVVMBase/MvvmRepo.h"
#include "Presentation/UI/Styles/ItemStyles.h"

namespace Larkspur::Presentation::UI {

using Shared::ExclusiveGarageVehicles;

namespace {

// A new vehicle needs a case here: without one this throws, and UpdateUI stops with the van and
// icons filled in but no name.
const char* PlateOf(ExclusiveGarageVehicles vehicle) {
    switch (vehicle) {
        case ExclusiveGarageVehicles::Halloween: return "garage_halloween";
        case ExclusiveGarageVehicles::Christmas: return "garage_christmas";
        case ExclusiveGarageVehicles::Egypt: return "garage_egypt";
        case ExclusiveGarageVehicles::Turkey: return "garage_turkey";
        case ExclusiveGarageVehicles::UnitedKingdom: return "garage_united_kingdom";
        case ExclusiveGarageVehicles::UnitedStates: return "garage_united_states";
        default: throw std::out_of_range("garageVehicles");
    }
}

}  // namespace

void GarageItemDisplay::UpdateUI(const InterfaceAdapter::GarageItemView& view) {
    const auto& catalogue = Common::MvvmRepo::GameDesignConfig().CosmeticConfig;
    const auto& set = catalogue.GetExclusiveSet(view.ItemType);
    // The trail is built at once and loops, so ShowInFront need only show or hide it.
    uiVehicle->SetAllCosmetics(view.VehicleData, false, true);
    skinImage->sprite = catalogue.GetIcon(set.Skin);
    topperImage->sprite = catalogue.GetIcon(set.Topper);
    trailImage->sprite = catalogue.GetIcon(set.Trail);
    wheelImage->sprite = catalogue.GetIcon(set.Wheel);
    nameText->SetTerm(PlateOf(view.ItemType));
    subtitle->SetTerm(Style<ExclusiveVehicleStyle>().GetName(view.ItemType).name);
}

void GarageItemDisplay::ShowInFront(bool isInFront) {
    rightPanel->SetActive(isInFront);
    if (isInFront) uiVehicle->ShowTrail();
    else uiVehicle->HideTrail();
    constexpr Engine::Colour dark{0.2f, 0.15f, 0.24f, 0.5f};  // beyond the lamps
    for (auto* image : uiVehicle->Object().GetComponentsInChildren<Engine::Image>(true)) image->mix = isInFront ? Engine::Colour{0, 0, 0, 0} : dark;
}

}  // namespace Larkspur::Presentation::UI
