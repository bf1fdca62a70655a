/*
 * Prices each stunt landing and keeps the totals of the run. Evaluate settles the combo first,
 * then sends every reward through one lambda that multiplies, sums and lists it. Landings must
 * come in order, because the combo time and the count of paid flips carry over between calls.
 */
#include "Application/Run/StuntRewardCalculator.h"

#include <cmath>

namespace Larkspur::Application {

using Core::StuntType;

namespace {

/// Halves go to the even neighbour.
int Rounded(float coins) { return static_cast<int>(std::nearbyint(coins)); }

}  // namespace

void StuntRewardCalculator::Reset() {
    _summary = {};
    _lastLandingTime.reset();
    _rewardedFlips = 0;
}

std::vector<StuntReward> StuntRewardCalculator::Evaluate(const Shared::StuntLanding& landing, float airborneStartTime, float landingTime) {
    if (!landing.IsStunt) return {};
    if (landing.IsCrashed) {
        _lastLandingTime.reset();
        return {};
    }
    // Read before the next line overwrites the time. With a window of 2 s and a landing at 10, a
    // take-off at 12 still counts, one at 12.5 does not.
    const bool isCombo = _lastLandingTime && airborneStartTime - *_lastLandingTime <= _config.ComboWindowSeconds;
    _lastLandingTime = landingTime;

    std::vector<StuntReward> rewards;
    const auto add = [&](StuntType type, int coins) {
        // Each reward is rounded by itself: at a multiplier of 1.5, two rewards of 5 pay 8 each,
        // so 16 and not 15.
        if (isCombo) coins = Rounded(_config.ComboMultiplier * static_cast<float>(coins));
        _summary.Coins += coins;
        rewards.push_back({type, coins, isCombo});
    };
    const auto addFlips = [&](StuntType type, int count, int coins) {
        for (int flip = 0; flip < count; ++flip) {
            ++_summary.Flips;
            // Flips over the cap are still counted and listed, with 0 coins. Back flips are added
            // first and so use up the cap before front flips.
            const bool isPaid = _rewardedFlips < _config.MaxRewardedFlipsPerRun;
            if (isPaid) ++_rewardedFlips;
            add(type, isPaid ? coins : 0);
        }
    };

    if (landing.Airtime >= _config.MinRewardedAirtime) {
        _summary.Airtime += landing.Airtime;
        if (const int coins = Rounded(static_cast<float>(_config.AirtimeCoinsPerSecond) * landing.Airtime); coins > 0) add(StuntType::Airtime, coins);
        if (landing.Airtime >= _config.HugeAirSeconds) add(StuntType::HugeAir, _config.HugeAirBonusCoins);
        else if (landing.Airtime >= _config.BigAirSeconds) add(StuntType::BigAir, _config.BigAirBonusCoins);
    }
    addFlips(StuntType::BackFlip, landing.BackFlips, _config.BackFlipCoins);
    addFlips(StuntType::FrontFlip, landing.FrontFlips, _config.FrontFlipCoins);
    if (landing.IsPerfect) {
        ++_summary.PerfectLandings;
        add(StuntType::PerfectLanding, _config.PerfectLandingCoins);
    }
    return rewards;
}

}  // namespace Larkspur::Application
