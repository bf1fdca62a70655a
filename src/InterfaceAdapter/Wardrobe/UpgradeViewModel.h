#pragma once
// What the wardrobe shows.
#include <algorithm>
#include <vector>

#include "Common/MVVMBase/Presenter.h"
#include "InterfaceAdapter/Wardrobe/CosmeticView.h"
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::InterfaceAdapter {

/// All items of one kind and rarity, owned or not.
struct CosmeticsGroupView {
    Shared::Rarity Rarity = Shared::Rarity::Common;
    std::vector<CosmeticView> Items;
    bool AnyNewItem = false;  // of this kind, whatever its rarity
};

/// Of each kind: common, rare, epic, exclusive.
struct ViewCosmeticGroups {
    std::vector<CosmeticsGroupView> Skins, Wheels, Toppers, Trails;

    bool AnyNewSkin() const { return AnyNew(Skins); }
    bool AnyNewWheel() const { return AnyNew(Wheels); }
    bool AnyNewTopper() const { return AnyNew(Toppers); }
    bool AnyNewTrail() const { return AnyNew(Trails); }

private:
    static bool AnyNew(const std::vector<CosmeticsGroupView>& groups) { return std::ranges::any_of(groups, &CosmeticsGroupView::AnyNewItem); }
};

/// The name is older than the garage: raising a part of the van shows it anew, but it is the wardrobe's.
struct UpgradeViewModel : Common::ViewModel {
    ViewCosmeticGroups CosmeticGroups;
    Shared::VehicleCosmeticData CurrentCarCosmetics;
    bool IsCosmeticTutorialPending = false;
};

}  // namespace Larkspur::InterfaceAdapter
