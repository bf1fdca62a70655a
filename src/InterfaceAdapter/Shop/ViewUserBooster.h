#pragma once
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::InterfaceAdapter {

/// A kind of booster with its price and how many the player has.
struct ViewUserBooster {
    Shared::BoosterType BoosterType = Shared::BoosterType::TurboBoost;
    int CoinPrice = 0;
    int Count = 0;
    bool IsUnlocked = false;
    int UnlockLevel = 0;  // the index of the level that brings it
};

}  // namespace Larkspur::InterfaceAdapter
