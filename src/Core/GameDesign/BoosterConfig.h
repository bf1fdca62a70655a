#pragma once
// The four boosters: what they cost, when they come, how long they work.
#include <stdexcept>
#include <vector>

#include "Engine/Basics/Describe.h"
#include "Shared/Simulation/CrestlineConstants.h"

namespace Larkspur::Core {

struct BoosterDesign {
    Shared::BoosterType BoosterType = Shared::BoosterType::TurboBoost;
    int CoinPrice = 0;
    int UnlockLevel = 0;  // index of the first level that offers it
    DESCRIBE(BoosterDesign, BoosterType, CoinPrice, UnlockLevel)

    /// Seconds. Throws std::logic_error for a value that is no booster.
    float Duration() const { return Shared::CrestlineConstants::DurationOf(BoosterType); }
};

struct BoosterConfig {
    std::vector<BoosterDesign> BoosterDesigns;
    DESCRIBE(BoosterConfig, BoosterDesigns)

    /// Throw std::logic_error for a booster without a design.
    int GetCoinPrice(Shared::BoosterType boosterType) const { return GetDesign(boosterType).CoinPrice; }
    int GetUnlockLevel(Shared::BoosterType boosterType) const { return GetDesign(boosterType).UnlockLevel; }

private:
    const BoosterDesign& GetDesign(Shared::BoosterType boosterType) const;
};

/// The shop before a run.
struct BoosterShopConfig {
    int CountDownTime = 0;  // seconds until it closes by itself
    DESCRIBE(BoosterShopConfig, CountDownTime)
};

}  // namespace Larkspur::Core
