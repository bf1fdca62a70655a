#pragma once
// The numbers around a drive: what stunts pay, how a lost run consoles, when the first session hands out its features.
#include "Engine/Basics/Describe.h"

namespace Larkspur::Core {

struct CoreLoopConfig {
    // Stunts
    float MinRewardedAirtime = 1;  // seconds
    int AirtimeCoinsPerSecond = 5;
    float BigAirSeconds = 2;
    int BigAirBonusCoins = 10;
    float HugeAirSeconds = 3;
    int HugeAirBonusCoins = 25;  // instead of the one for big air
    int BackFlipCoins = 20;
    int FrontFlipCoins = 25;
    int PerfectLandingCoins = 10;
    int MaxRewardedFlipsPerRun = 5;
    float ComboWindowSeconds = 2;  // from one landing to the next take-off
    float ComboMultiplier = 1.5f;
    int CleanDeliveryBonusPercent = 25;  // of the level's coins, when no parcel was lost

    // Lost runs
    float LoseDistanceRewardShare = 0.5f;  // of the level's coins, for the whole way
    float BestRunMarkerMinProgress = 0.1f;
    float UpgradeHintCloseRatio = 0.8f;  // of an upgrade's price that the player must have to be told of it

    // Help after losses in a row
    int SoftHelpLossStreak = 3;
    int SoftHelpTimeBonusPercent = 10;

    // The lesson in the air
    int AirLessonLastLevelIndex = 2;
    float AirLessonTimeScale = 0.3f;
    float AirLessonMinHeight = 2;
    int AirLessonRequiredGoodLandings = 3;
    float GoodLandingMaxTilt = 30;  // degrees

    // The first session
    int ReturnHomeLastLevelIndex = 1;
    int FirstSessionLevelCount = 2;
    int TimerFreeLastLevelIndex = 2;  // so far no run is lost on time
    int NotificationPermissionLevelIndex = 2;
    int DailyRewardMinGameLevel = 3;
    int ReviewMinLevelIndex = 5;
    int ReviewCooldownDays = 3;
    int ReviewMaxRequests = 3;

    DESCRIBE(CoreLoopConfig, MinRewardedAirtime, AirtimeCoinsPerSecond, BigAirSeconds, BigAirBonusCoins, HugeAirSeconds, HugeAirBonusCoins,
             BackFlipCoins, FrontFlipCoins, PerfectLandingCoins, MaxRewardedFlipsPerRun, ComboWindowSeconds, ComboMultiplier,
             CleanDeliveryBonusPercent, LoseDistanceRewardShare, BestRunMarkerMinProgress, UpgradeHintCloseRatio, SoftHelpLossStreak,
             SoftHelpTimeBonusPercent, AirLessonLastLevelIndex, AirLessonTimeScale, AirLessonMinHeight, AirLessonRequiredGoodLandings,
             GoodLandingMaxTilt, ReturnHomeLastLevelIndex, FirstSessionLevelCount, TimerFreeLastLevelIndex, NotificationPermissionLevelIndex,
             DailyRewardMinGameLevel, ReviewMinLevelIndex, ReviewCooldownDays, ReviewMaxRequests)
};

}  // namespace Larkspur::Core
