/*
 * Holds plain numbers with a default for each, so that a freshly made object is complete before
 * any value is read into it. There are no methods of its own and no checks on ranges or on how the
 * values fit together.
 */
#pragma once
// Balance values that no rule reads any more: boosters, prices and waiting times have tables of their own.
#include "Engine/Basics/Describe.h"
#include "Engine/Math/Vectors.h"

namespace Larkspur::Core {

struct GameBalanceConfig {
    // BoosterDesign::Duration takes its seconds from Shared::CrestlineConstants, not from this
    // field or the other durations here, so a change here does not reach it.
    float MonsterMiniDurationSeconds = 5;
    float JumpDurationSeconds = 2;
    Engine::Vector2 JumpForce{1, 50};
    float GlideGravity = 1.62f;
    float GlideDurationSeconds = 4;
    float StackFreezeDurationSeconds = 5;
    float TurboBoostDurationSeconds = 2.3f;
    Engine::Vector2 TurboBoostForce{600, 900};
    float BalloonStackDurationSeconds = 7;
    int GemCostToPurchasePowerup = 1, TokenCostToPurchasePowerup = 1, AdvertCostToPurchasePowerup = 1;
    int ShowPowerUpsLevel = 3;
    int StartingBoosterTokens = 3, MaxBoosterTokens = 3, TimeTillNewBoosterToken = 5;
    int GemCostToSavePowerups = 1, AdvertCostToSavePowerups = 1;
    int TimeToWaitTillNewWorkOrderInSeconds = 5, GemCostToSkipTimer = 1, AdvertCostToSkipTimer = 1;
    int LostBoxChallengeAmount = 9, LostBoxChallengeUnlockTimeSeconds = 60;
    float LostBoxChallengeSpawnChancePercentage = 0.5f;
    // In minutes, unlike the waiting times above that are named in seconds: 240 are four hours, or
    // 14400 seconds.
    int ShopLootboxUnlockTimeMinutes = 240;
    int SpecialPackageCompletedRunCount = 3;
    float LootboxModifiedWeightingStrength = 0.7f;

    // Names every field above; one that is added there has to be added here as well to be
    // described.
    DESCRIBE(GameBalanceConfig, MonsterMiniDurationSeconds, JumpDurationSeconds, JumpForce, GlideGravity, GlideDurationSeconds,
             StackFreezeDurationSeconds, TurboBoostDurationSeconds, TurboBoostForce, BalloonStackDurationSeconds, GemCostToPurchasePowerup,
             TokenCostToPurchasePowerup, AdvertCostToPurchasePowerup, ShowPowerUpsLevel, StartingBoosterTokens, MaxBoosterTokens,
             TimeTillNewBoosterToken, GemCostToSavePowerups, AdvertCostToSavePowerups, TimeToWaitTillNewWorkOrderInSeconds, GemCostToSkipTimer,
             AdvertCostToSkipTimer, LostBoxChallengeAmount, LostBoxChallengeUnlockTimeSeconds, LostBoxChallengeSpawnChancePercentage,
             ShopLootboxUnlockTimeMinutes, SpecialPackageCompletedRunCount, LootboxModifiedWeightingStrength)
};

}  // namespace Larkspur::Core
