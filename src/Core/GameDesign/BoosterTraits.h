#pragma once
// What the rest of the game counts and shows of each booster: a new one needs a row here. Its rewards and prizes carry its name.
#include <algorithm>
#include <stdexcept>

#include "Core/GameDesign/AchievementConfig.h"
#include "Core/User/UserResources.h"

namespace Larkspur::Core {

struct BoosterTraits {
    Shared::BoosterType Type;
    int UserBoosters::*Used;  // how often
    std::vector<GameDesign::AchievementData> UsedBoostersData::*Achievements;
};

/// As they stand in a run, from the top.
inline constexpr BoosterTraits Boosters[] = {
    {Shared::BoosterType::MonsterMini, &UserBoosters::TotalMonsterMiniConsumableUsed, &UsedBoostersData::MonsterBoosterAchievements},
    {Shared::BoosterType::StackFreeze, &UserBoosters::TotalStackFreezeConsumableUsed, &UsedBoostersData::FreezeBoosterAchievements},
    {Shared::BoosterType::TurboBoost, &UserBoosters::TotalTurboBoostConsumableUsed, &UsedBoostersData::TurboBoosterAchievements},
    {Shared::BoosterType::JumpGlide, &UserBoosters::TotalJumpGlideConsumableUsed, &UsedBoostersData::JumpBoosterAchievements},
};

/// Throws std::out_of_range for a value that is no booster.
inline const BoosterTraits& TraitsOf(Shared::BoosterType boosterType) {
    const auto* found = std::ranges::find(Boosters, boosterType, &BoosterTraits::Type);
    return found == std::end(Boosters) ? throw std::out_of_range("boosterType") : *found;
}

}  // namespace Larkspur::Core
