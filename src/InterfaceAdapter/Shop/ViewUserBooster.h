#pragma once
#include <map>
#include <vector>

#include "Core/GameDesign/BoosterConfig.h"

namespace Larkspur::InterfaceAdapter {

/// A kind of booster with its price and how many the player has.
struct ViewUserBooster {
    Shared::BoosterType BoosterType = Shared::BoosterType::TurboBoost;
    int CoinPrice = 0;
    int Count = 0;
    bool IsUnlocked = false;
    int UnlockLevel = 0;  // the index of the level that brings it
};

/// One of each kind, in the order in which they are always shown. What the player may use is judged by this level.
std::vector<ViewUserBooster> GetViewUserBoosters(const std::map<Shared::BoosterType, int>& boosterAmounts, int gameLevel,
                                                 const Core::BoosterConfig& boosterConfig);

}  // namespace Larkspur::InterfaceAdapter
