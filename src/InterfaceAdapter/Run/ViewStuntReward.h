/*
 * Carries one stunt's kind, its coins and whether it was a combo.
 */
#pragma once
#include "Core/Enums/LevelEnums.h"

namespace Larkspur::InterfaceAdapter {

struct ViewStuntReward {
    Core::StuntType Type = Core::StuntType::Airtime;
    int Coins = 0;
    bool IsCombo = false;
};

}  // namespace Larkspur::InterfaceAdapter
