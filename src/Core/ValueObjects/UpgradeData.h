#pragma once
// The words of car upgrades: which part, at which price, and why not.
#include "Engine/Basics/Describe.h"
#include "Engine/Basics/Enum.h"

namespace Larkspur::Core {

DEFINE_ENUM(CarFeature, Engine = 0, Handling = 1, Suspension = 2, Grip = 3)

/// `None` when nothing stands in the way.
DEFINE_ENUM(CarPartUpgradeFailureType, Max = 10, NotEnoughCoin = 20, LevelDifference = 30, None = 40)

/// What it costs to reach a level. Both are 0 where the table has no such level.
struct CarUpgradeData {
    int Level = 0;
    int CoinCost = 0;
    DESCRIBE(CarUpgradeData, Level, CoinCost)
};

struct UpgradeLevelData {
    int Level = 0;
    int CoinCost = 0;
    int TokenCostPerType = 0;
    DESCRIBE(UpgradeLevelData, Level, CoinCost, TokenCostPerType)
};

}  // namespace Larkspur::Core
