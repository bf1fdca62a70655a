#pragma once
// Boxes to open, with all that is in them.
#include <string>
#include <vector>

#include "Common/MVVMBase/Presenter.h"
#include "Core/Enums/LootBoxType.h"
#include "Core/Enums/UserSoftCurrencies.h"
#include "InterfaceAdapter/Wardrobe/CosmeticView.h"

namespace Larkspur::InterfaceAdapter {

struct ViewCurrencyReward {
    Core::UserSoftCurrencies Currency = Core::UserSoftCurrencies::Gem;
    int GatheredAmount = 0;  // what the box gives
    int OwnedAmount = 0;     // what the player had before
};

/// A whole item, or pieces of one.
struct ViewCosmeticReward {
    InterfaceAdapter::CosmeticView CosmeticView;
    bool HasAd = false;  // only for those who watch an advertisement
};

struct ViewLootBox {
    std::string ID;
    Core::LootBoxType LootBoxType = Core::LootBoxType::FreeBox;
    std::vector<ViewCurrencyReward> CurrencyRewards;
    std::vector<ViewCosmeticReward> CosmeticRewards;
    std::vector<Shared::ExclusiveGarageVehicles> VehicleRewards;
};

struct LootBoxViewModel : Common::ViewModel {
    std::vector<ViewLootBox> LootBoxesReadyToClaim;
};

}  // namespace Larkspur::InterfaceAdapter
