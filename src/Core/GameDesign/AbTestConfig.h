#pragma once
#include <string>

#include "Engine/Basics/Describe.h"

namespace Larkspur::Core {

/// When advertisements may be shown, and which group of a test the player is in. Remote values replace the authored ones.
struct AbTestConfig {
    bool IsAbTestRunning = false;
    std::string AbTestVersion, AbTestGroup;
    bool IsInternetRequired = false;  // by the home screen
    bool IsAppOpenAdsEnabled = true;
    bool IsBannerAdsEnabled = true;
    bool IsInterstitialAdsEnabled = true;
    float InterstitialCooldownTimer = 0;            // seconds without an interstitial after another one
    float SeqRewardedInterstitialAdInterval = 300;  // and after a rewarded advertisement
    float SeqInterstitialAdInterval = 240;
    float HomeInterstitialAdInterval = 90;
    bool SendAdInfoToServer = false;
    int AdsStartLevelIndex = 6;  // the game level from which on players see advertisements that they did not ask for
    DESCRIBE(AbTestConfig, IsAbTestRunning, AbTestVersion, AbTestGroup, IsInternetRequired, IsAppOpenAdsEnabled, IsBannerAdsEnabled,
             IsInterstitialAdsEnabled, InterstitialCooldownTimer, SeqRewardedInterstitialAdInterval, SeqInterstitialAdInterval,
             HomeInterstitialAdInterval, SendAdInfoToServer, AdsStartLevelIndex)
};

}  // namespace Larkspur::Core
