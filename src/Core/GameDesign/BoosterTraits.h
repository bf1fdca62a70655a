#pragma once
// What the rest of the game counts, shows and reports of each booster: a new one needs a row here. Its rewards and prizes carry its name.
#include <algorithm>
#include <stdexcept>

#include "Core/GameDesign/AchievementConfig.h"
#include "Core/User/UserResources.h"

namespace Larkspur::Core {

struct BoosterTraits {
    struct Names {
        const char *brief, *full, *currency;
    };
    Shared::BoosterType Type;
    int UserBoosters::*Used;  // how often
    std::vector<GameDesign::AchievementData> UsedBoostersData::*Achievements;
    Names InReports;
};

/// As they stand in a run, from the top.
inline constexpr BoosterTraits Boosters[] = {
    {Shared::BoosterType::MonsterMini, &UserBoosters::TotalMonsterMiniConsumableUsed, &UsedBoostersData::MonsterBoosterAchievements,
     {"Monster", "monsterBooster", "booster_monster"}},
    {Shared::BoosterType::StackFreeze, &UserBoosters::TotalStackFreezeConsumableUsed, &UsedBoostersData::FreezeBoosterAchievements,
     {"Freeze", "freezeBooster", "booster_freeze"}},
    {Shared::BoosterType::TurboBoost, &UserBoosters::TotalTurboBoostConsumableUsed, &UsedBoostersData::TurboBoosterAchievements,
     {"Turbo", "turboBooster", "booster_turbo"}},
    {Shared::BoosterType::JumpGlide, &UserBoosters::TotalJumpGlideConsumableUsed, &UsedBoostersData::JumpBoosterAchievements,
     {"Jump", "jumpBooster", "booster_jump"}},
};

/// Throws std::out_of_range for a value that is no booster.
inline const BoosterTraits& TraitsOf(Shared::BoosterType boosterType) {
    const auto* found = std::ranges::find(Boosters, boosterType, &BoosterTraits::Type);
    return found == std::end(Boosters) ? throw std::out_of_range("boosterType") : *found;
}

}  // namespace Larkspur::Core
