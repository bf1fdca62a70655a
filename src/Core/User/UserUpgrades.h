#pragma once
// The car's four parts and the free upgrades. Parts rise together: none may be more than one level above another. So upgrades come in
// rounds; a round is the lowest level of the four, and each has a voucher that raises one part for free.
#include <vector>

#include "Core/ValueObjects/UpgradeData.h"
#include "Engine/Data/Reading.h"

namespace Larkspur::Core {

/// Levels from 1 to 10.
struct CarParts {
    int EngineLevel = 1;
    int HandlingLevel = 1;
    int SuspensionLevel = 1;
    int GripLevel = 1;
    DESCRIBE(CarParts, EngineLevel, HandlingLevel, SuspensionLevel, GripLevel)

    static constexpr int HighestLevel = 10;

    /// Whether the part may rise by one level.
    bool CanUpgradeCarPart(CarFeature carFeature) const;
};

struct FreeUpgradeVoucher {
    CarFeature Feature = CarFeature::Engine;
    int LevelIndex = 0;  // its round, 1 to 10
    bool IsConsumed = false;
    DESCRIBE(FreeUpgradeVoucher, Feature, LevelIndex, IsConsumed)
};

struct UserUpgrades {
    Core::CarParts CarParts;
    std::vector<FreeUpgradeVoucher> FreeUpgradeVouchers;  // drawn when a save is read, or first asked for
    DESCRIBE(UserUpgrades, CarParts, FreeUpgradeVouchers)

    /// Level steps that were bought or given.
    int TotalCompletedUpgrades() const;
    /// The present round.
    int MinPartLevel() const;

    /// 0 for a value that is no part.
    int GetCarUpgradeLevel(CarFeature feature) const;
    /// Gives the level after it: the same at the highest, 0 for a value that is no part. Asks for no payment and minds no other part.
    int UpgradeCarPartToNextLevel(CarFeature feature);

    /// Draws the vouchers if there are none.
    void InitializeFreeUpgradesIfNeeded();
    /// The voucher of the present round, used or not. Don't keep it across a wait.
    FreeUpgradeVoucher& GetCurrentFreeUpgrade();
    /// Raises a part that may rise and that an unused voucher of the round is for.
    bool TryUpgradeCarPartForFree(CarFeature feature);
    /// Buying the part that the round's voucher is for uses the voucher up. To be called before the part rises: that may begin a new round.
    void ConsumeVoucherIfMatching(CarFeature feature);

private:
    bool TryConsumeFreeForLevel(CarFeature feature, int levelIndex);
};

void ReadValue(Engine::DataReader& reader, const Engine::Value& value, UserUpgrades& out);

}  // namespace Larkspur::Core
