/*
 * Looks up upgrade prices by level; a level without its own token price gets one worked out from
 * the default design.
 */
#include "Core/GameDesign/UpgradeConfig.h"

namespace Larkspur::Core {

CarUpgradeData UpgradeConfig::GetCarUpgradeData(int level) const {
    const auto found = std::ranges::find(CarUpgradeDatas, level, &CarUpgradeData::Level);
    return found == CarUpgradeDatas.end() ? CarUpgradeData{} : *found;
}

UpgradeLevelData UpgradeConfig::GetUpgradeLevelData(int level) const {
    const auto found = std::ranges::find(UpgradeDesigns, level, &UpgradeLevelData::Level);
    if (found != UpgradeDesigns.end()) return *found;
    const auto& design = defaultUpgradeDesign;
    const int steps = level - design.StartLevel;
    // With start level 1, costs 100 plus 50 a level, and a token every 5 levels, level 12 is 11
    // steps: 650 coins and 2 extra tokens.
    return {.Level = level,
            .CoinCost = design.StartCoinCost + steps * design.CoinCostPerLevel,
            .TokenCostPerType = design.StartTokenCost + (design.LevelsPerTokenCost >= 1 ? steps / design.LevelsPerTokenCost : 0)};
}

}  // namespace Larkspur::Core
