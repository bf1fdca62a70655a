/*
 * Splits the items of the VIP road at the player's level, keeping road order and ignoring claim
 * states. With CurrentLevel 4, a step of level 4 is instant and one of level 5 comes later.
 */
#include "InterfaceAdapter/Rewards/VipViewModel.h"

namespace Larkspur::InterfaceAdapter {

std::vector<ViewVipRewardItem> VipViewModel::GetInstantVipRewards() const {
    std::vector<ViewVipRewardItem> items;
    for (const auto& reward : VipRewards)
        if (reward.Level <= CurrentLevel) items.insert(items.end(), reward.RewardItems.begin(), reward.RewardItems.end());
    return items;
}

std::vector<ViewVipRewardItem> VipViewModel::GetLevelUpVipRewards() const {
    std::vector<ViewVipRewardItem> items;
    for (const auto& reward : VipRewards)
        if (reward.Level > CurrentLevel) items.insert(items.end(), reward.RewardItems.begin(), reward.RewardItems.end());
    return items;
}

}  // namespace Larkspur::InterfaceAdapter
