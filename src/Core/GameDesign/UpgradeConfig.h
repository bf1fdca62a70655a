#pragma once
#include <vector>

#include "Core/ValueObjects/UpgradeData.h"

namespace Larkspur::Core {

/// What better car parts cost.
struct UpgradeConfig {
    /// A price for every level that has none of its own.
    struct DefaultUpgradeDesign {
        int StartLevel = 0, StartCoinCost = 0, CoinCostPerLevel = 0, StartTokenCost = 0, LevelsPerTokenCost = 0;
        DESCRIBE(DefaultUpgradeDesign, StartLevel, StartCoinCost, CoinCostPerLevel, StartTokenCost, LevelsPerTokenCost)
    };

    std::vector<CarUpgradeData> CarUpgradeDatas;  // one a level, from 1 up: the coins that reaching it costs
    std::vector<UpgradeLevelData> UpgradeDesigns;
    DefaultUpgradeDesign defaultUpgradeDesign;
    DESCRIBE(UpgradeConfig, CarUpgradeDatas, UpgradeDesigns, defaultUpgradeDesign)

    /// The highest level.
    int CarUpgradeLevelCount() const { return static_cast<int>(CarUpgradeDatas.size()); }
    /// A record of zeros for a level without a price.
    CarUpgradeData GetCarUpgradeData(int level) const;
    /// The step from this level to the next.
    CarUpgradeData GetCarNextLevelUpgradeData(int level) const { return GetCarUpgradeData(level + 1); }

    /// Prices with tokens; the game takes coins only.
    UpgradeLevelData GetUpgradeLevelData(int level) const;
};

}  // namespace Larkspur::Core
