#pragma once
// What the game can give away. Every table of rewards has a form of its own; its records say with Gives() which Reward they mean.
#include <variant>

#include "Core/Enums/LootBoxType.h"
#include "Core/Enums/UserSoftCurrencies.h"
#include "Engine/Basics/Describe.h"
#include "Shared/CosmeticItems.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Core {

struct CurrencyReward {
    UserSoftCurrencies Currency = UserSoftCurrencies::Gem;
    int Amount = 0;
    DESCRIBE(CurrencyReward, Currency, Amount)
};

struct BoosterReward {
    Shared::BoosterType Booster = Shared::BoosterType::TurboBoost;
    int Amount = 1;
    DESCRIBE(BoosterReward, Booster, Amount)
};

/// Something that the van wears.
using CosmeticItem = std::variant<Shared::SkinItems, Shared::TopperItems, Shared::TrailItems, Shared::WheelItems>;

struct ShardReward {
    CosmeticItem Item;
    int Amount = 1;
};

struct DepotReward {
    int Index = 0;
};

using Reward = std::variant<CurrencyReward, BoosterReward, CosmeticItem, ShardReward, LootBoxType, Shared::ExclusiveGarageVehicles, DepotReward>;

}  // namespace Larkspur::Core
