#pragma once
#include <algorithm>
#include <cmath>

#include "Core/User/UserResources.h"

namespace Larkspur::Application {

/// What it costs in gems to make up for missing coins.
struct GemsForCoins {
    bool HasEnoughGems = false;
    int RequiredGems = 0;
    int CoinShortfall = 0;
    DESCRIBE(GemsForCoins, HasEnoughGems, RequiredGems, CoinShortfall)

    /// For something that costs so many coins.
    static GemsForCoins For(int coinCost, const Core::UserResources& resources) {
        constexpr float gemsPerCoin = 0.05f;
        const int shortfall = std::max(coinCost - resources.Coins, 0);
        const int gems = static_cast<int>(std::nearbyint(static_cast<float>(shortfall) * gemsPerCoin));  // halves go to the even number
        return {resources.Gems >= gems, gems, shortfall};
    }
};

}  // namespace Larkspur::Application
