#pragma once
// The free road, the road of the VIP pass and the depots, step by step.
#include <string>
#include <vector>

#include "Common/MVVMBase/Presenter.h"
#include "Core/Entities/LiveOps.h"
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::InterfaceAdapter {

struct ViewVipRewardItem {
    int Index = 0;  // of its step on the road
    Core::Reward Reward;
    Core::RouteState State = Core::RouteState::Locked;
};

/// A step.
struct ViewVipReward {
    Core::VipRewardType Type = Core::VipRewardType::Free;
    int Level = 0;  // the player's level that opens it
    std::string Name;
    std::vector<ViewVipRewardItem> RewardItems;
};

struct VipViewModel : Common::ViewModel {
    int CurrentLevel = 0;
    std::string LocalizedVipPassPrice;
    bool IsVipPassPurchased = false;
    Shared::VehicleCosmeticData CurrentCarCosmetics;
    std::vector<ViewVipReward> FreeRewards, VipRewards, DepotRewards;

    /// What the pass gives as soon as it is bought, and what it gives with later levels.
    std::vector<ViewVipRewardItem> GetInstantVipRewards() const;
    std::vector<ViewVipRewardItem> GetLevelUpVipRewards() const;
};

}  // namespace Larkspur::InterfaceAdapter
