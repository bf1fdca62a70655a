#pragma once
// Boxes to open, with all that is in them.
#include <string>
#include <vector>

#include "Application/Wardrobe/CosmeticDto.h"
#include "Common/MVVMBase/Presenter.h"
#include "Core/User/UserData.h"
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
    bool HasAd = false;  // the one that its box has marked
};

struct ViewLootBox {
    std::string ID;
    Core::LootBoxType LootBoxType = Core::LootBoxType::FreeBox;
    std::vector<ViewCurrencyReward> CurrencyRewards;
    std::vector<ViewCosmeticReward> CosmeticRewards;
    std::vector<Shared::ExclusiveGarageVehicles> VehicleRewards;

    bool IsEmpty() const { return CurrencyRewards.empty() && CosmeticRewards.empty() && VehicleRewards.empty(); }
};

/// With what the player has now: map a box when its turn comes. What he owns already shows the coins that it pays.
ViewLootBox MapLootBox(const Core::LootBox& box, const Application::CosmeticDto& dto, Core::UserData& user);

struct LootBoxViewModel : Common::ViewModel {
    std::vector<ViewLootBox> LootBoxesReadyToClaim;
};

}  // namespace Larkspur::InterfaceAdapter
