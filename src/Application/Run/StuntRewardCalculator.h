#pragma once
#include <optional>
#include <vector>

#include "Core/Enums/LevelEnums.h"
#include "Core/GameDesign/GameDesignConfig.h"
#include "Shared/Simulation/StuntLanding.h"

namespace Larkspur::Application {

/// What one stunt pays.
struct StuntReward {
    Core::StuntType Type = Core::StuntType::Airtime;
    int Coins = 0;  // with the combo's share
    bool IsCombo = false;
    DESCRIBE(StuntReward, Type, Coins, IsCombo)
};

/// All stunts of a run.
struct StuntSummary {
    float Airtime = 0;  // seconds; only of jumps that were long enough to be paid
    int Flips = 0;
    int PerfectLandings = 0;
    int Coins = 0;
    DESCRIBE(StuntSummary, Airtime, Flips, PerfectLandings, Coins)
};

/// Turns the landings of a run into coins.
class StuntRewardCalculator {
public:
    explicit StuntRewardCalculator(Core::ICoreLoopConfig& config) : _config(config) {}

    /// Before each run.
    void Reset();
    /// What this landing pays. Both times are seconds of the same clock.
    std::vector<StuntReward> Evaluate(const Shared::StuntLanding& landing, float airborneStartTime, float landingTime);
    const StuntSummary& Summary() const { return _summary; }

private:
    Core::ICoreLoopConfig& _config;
    StuntSummary _summary;
    std::optional<float> _lastLandingTime;  // of a stunt that a combo can follow
    int _rewardedFlips = 0;
};

}  // namespace Larkspur::Application
