/*
 * Raises the four car parts level by level and keeps a voucher for a free upgrade for each round.
 * The round is the level of the lowest part, so it moves on when the last part at that level
 * rises. A voucher therefore has to be consumed before the part is raised.
 */
#include "Core/User/UserUpgrades.h"

#include <algorithm>
#include <cstdlib>

#include "Engine/Basics/Log.h"
#include "Engine/Math/Random.h"

namespace Larkspur::Core {
namespace {

// Null for a value that is none of the four parts; LevelIn turns that into 0.
template <class TParts>
auto* LevelOf(TParts& parts, CarFeature feature) {
    switch (feature) {
        case CarFeature::Engine: return &parts.EngineLevel;
        case CarFeature::Handling: return &parts.HandlingLevel;
        case CarFeature::Suspension: return &parts.SuspensionLevel;
        case CarFeature::Grip: return &parts.GripLevel;
    }
    return static_cast<decltype(&parts.EngineLevel)>(nullptr);
}

int LevelIn(const CarParts& parts, CarFeature feature) {
    const auto* level = LevelOf(parts, feature);
    return level ? *level : 0;
}

/// Never the engine in the first round.
FreeUpgradeVoucher DrawVoucher(int round) {
    // The lower bound of 1 leaves out the value 0, which has to remain the engine.
    return {.Feature = static_cast<CarFeature>(Engine::Randomness().Integer(round == 1 ? 1 : 0, 4)), .LevelIndex = round};
}

}  // namespace

bool CarParts::CanUpgradeCarPart(CarFeature carFeature) const {
    const int level = LevelIn(*this, carFeature);
    if (level >= HighestLevel) return false;
    // The others are measured against the level that this part would reach. For a step from 3 to 4
    // they have to stand at 3, 4 or 5; one at 2 forbids it.
    return std::ranges::all_of(Engine::EnumValues<CarFeature>(), [&](CarFeature other) {
        return other == carFeature || std::abs(std::int64_t{LevelIn(*this, other)} - (std::int64_t{level} + 1)) < 2;
    });
}

int UserUpgrades::TotalCompletedUpgrades() const {
    // Level 1 counts as no upgrade: levels 3, 2, 2 and 1 add up to 8 and give 4.
    return CarParts.EngineLevel + CarParts.HandlingLevel + CarParts.SuspensionLevel + CarParts.GripLevel - 4;
}

int UserUpgrades::MinPartLevel() const {
    return std::min({CarParts.EngineLevel, CarParts.HandlingLevel, CarParts.SuspensionLevel, CarParts.GripLevel});
}

int UserUpgrades::GetCarUpgradeLevel(CarFeature feature) const { return LevelIn(CarParts, feature); }

// Gives the level after the call, which is unchanged at the highest, and 0 for an unknown part.
// The distance to the other parts isn't checked here: ask CanUpgradeCarPart first.
int UserUpgrades::UpgradeCarPartToNextLevel(CarFeature feature) {
    auto* level = LevelOf(CarParts, feature);
    if (!level) return 0;
    if (*level < CarParts::HighestLevel) ++*level;
    return *level;
}

void UserUpgrades::InitializeFreeUpgradesIfNeeded() {
    // Only an empty list is filled, so vouchers keep their draw and their consumed state.
    if (!FreeUpgradeVouchers.empty()) return;
    for (int round = 1; round <= CarParts::HighestLevel; ++round) FreeUpgradeVouchers.push_back(DrawVoucher(round));
}

// Looks by round alone, so the voucher may be consumed already. The reference points into the list
// and may dangle once another is added.
FreeUpgradeVoucher& UserUpgrades::GetCurrentFreeUpgrade() {
    InitializeFreeUpgradesIfNeeded();
    const int round = MinPartLevel();
    const auto found = std::ranges::find(FreeUpgradeVouchers, round, &FreeUpgradeVoucher::LevelIndex);
    if (found != FreeUpgradeVouchers.end()) return *found;
    Engine::LogWarning("[UserUpgrades] GetCurrentFreeUpgrade: no voucher for the current round={0}; synthesizing a fallback.", round);
    return FreeUpgradeVouchers.emplace_back(DrawVoucher(round));
}

bool UserUpgrades::TryUpgradeCarPartForFree(CarFeature feature) {
    // The order matters: a voucher is consumed only when the part may rise.
    if (!CarParts.CanUpgradeCarPart(feature) || !TryConsumeFreeForLevel(feature, MinPartLevel())) return false;
    UpgradeCarPartToNextLevel(feature);
    return true;
}

// Paying for the part that the voucher names uses the voucher up as well; without a match nothing
// happens.
void UserUpgrades::ConsumeVoucherIfMatching(CarFeature feature) { TryConsumeFreeForLevel(feature, MinPartLevel()); }

bool UserUpgrades::TryConsumeFreeForLevel(CarFeature feature, int levelIndex) {
    const auto found = std::ranges::find_if(FreeUpgradeVouchers, [&](const auto& voucher) {
        return voucher.LevelIndex == levelIndex && !voucher.IsConsumed && voucher.Feature == feature;
    });
    if (found == FreeUpgradeVouchers.end()) return false;
    found->IsConsumed = true;
    return true;
}

void ReadValue(Engine::DataReader& reader, const Engine::Value& value, UserUpgrades& out) {
    Engine::ReadValue<UserUpgrades>(reader, value, out);
    out.InitializeFreeUpgradesIfNeeded();
}

}  // namespace Larkspur::Core
