#pragma once
// A delivery that was made: what it earned, and what the slot machine may add.
#include <string>
#include <vector>

#include "Common/MVVMBase/Presenter.h"
#include "Core/Enums/RewardEnums.h"

namespace Larkspur::InterfaceAdapter {

struct SlotItemView {
    Core::SlotMachineRewardType SlotMachineRewardType = Core::SlotMachineRewardType::Coin;
    int RewardAmount = 0;
    float Weight = 0;  // how likely, against the others
};

struct SlotMachineRewardsView {
    std::vector<SlotItemView> Items;
};

struct DeliveryViewModel : Common::ViewModel {
    bool ShowTutorial = false;  // point at Next
    int LevelIndex = 0;
    int PackagesDeliveredAmount = 0;
    bool IsLevelReplayed = false;
    int CollectedStars = 0;  // by this delivery
    std::string BestTime;    // "12.3"
    InterfaceAdapter::SlotMachineRewardsView SlotMachineRewardsView;
    int StuntFlips = 0;
    float StuntAirtime = 0;
    int StuntPerfectLandings = 0;
    int StuntCoins = 0;
    int CleanDeliveryBonus = 0;
    bool ShouldReturnHome = false;  // instead of driving on
};

}  // namespace Larkspur::InterfaceAdapter
