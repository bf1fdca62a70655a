/*
 * Passes each piece of a set to the single-item operations of the header, and looks up which kinds
 * and rarities were tapped open.
 */
#include "Core/User/UserCosmetics.h"

namespace Larkspur::Core {

// A piece that is owned already is skipped, and the rest of the set still goes in.
void UserCosmetics::AddToOwnedExclusives(Shared::ExclusiveGarageVehicles exclusiveVehicle, const CosmeticSet& cosmeticSet) {
    AddToOwnedCosmetics(cosmeticSet.Skin);
    AddToOwnedCosmetics(cosmeticSet.Topper);
    AddToOwnedCosmetics(cosmeticSet.Trail);
    AddToOwnedCosmetics(cosmeticSet.Wheel);
    OwnedExclusiveVehicles.push_back(exclusiveVehicle);
}

void UserCosmetics::EquipExclusiveCosmetics(const CosmeticSet& cosmeticSet) {
    EquipCosmetic(cosmeticSet.Skin);
    EquipCosmetic(cosmeticSet.Topper);
    EquipCosmetic(cosmeticSet.Trail);
    EquipCosmetic(cosmeticSet.Wheel);
}

bool UserCosmetics::IsUnlocked(Shared::CosmeticType cosmeticType, Shared::Rarity rarity) const {
    const auto found = std::ranges::find_if(UnlockData, [&](const auto& unlock) {
        return unlock.CosmeticType == cosmeticType && unlock.Rarity == rarity;
    });
    // A pair without an entry counts as not pressed.
    return found != UnlockData.end() && found->TapToUnlockPressed;
}

}  // namespace Larkspur::Core
