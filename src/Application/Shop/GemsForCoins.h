#pragma once
#include "Engine/Basics/Describe.h"

namespace Larkspur::Application {

/// What it costs in gems to make up for missing coins.
struct GemsForCoins {
    bool HasEnoughGems = false;
    int RequiredGems = 0;
    int CoinShortfall = 0;
    DESCRIBE(GemsForCoins, HasEnoughGems, RequiredGems, CoinShortfall)
};

}  // namespace Larkspur::Application
