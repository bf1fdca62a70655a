#pragma once
// Levels and endless runs: who may play them, what a run pays, and what the player has achieved with it.
#include "Application/Abstraction/AppService.h"
#include "Application/Challenge/EndlessLeaderboardStatusDto.h"
#include "Core/Enums/LevelEnums.h"
#include "Core/User/UserData.h"
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::Application {

/// What a lost or abandoned level paid all the same.
struct LoseRunReward {
    Core::LoseReason Reason = Core::LoseReason::None;
    float RouteProgress = 0;      // of this run, from 0 to 1
    float BestRouteProgress = 0;  // of the runs before it
    int RemainingDistance = 0;
    int RoadCoins = 0, DistanceCoins = 0, StuntCoins = 0;
    DESCRIBE(LoseRunReward, Reason, RouteProgress, BestRouteProgress, RemainingDistance, RoadCoins, DistanceCoins, StuntCoins)

    int TotalCoins() const { return RoadCoins + DistanceCoins + StuntCoins; }
};

/// Levels count from 0.
class LevelService : public AppService {
public:
    // A level begins
    int LevelsCount() const { return GameDesignConfig().LevelConfig.LevelsCount(); }
    /// The one that is played next.
    int SelectedCampaignLevel = 0;
    /// False for a level that the player may not play. Then TryRunLevel.
    Engine::Task<bool> StartCampaignLevel(int levelIndex);
    /// True once it can be driven.
    Engine::Task<bool> TryRunLevel(int levelIndex);
    Engine::Task<bool> TryRunLevel(int levelIndex, Shared::VehicleCosmeticData trialVehicleCosmeticData);
    /// Above 1 for those who have lost the level too often: the stars last longer.
    float GetTimeLimitMultiplier(const Core::UserData& userData, int levelIndex) const;
    /// The level that was started last had been won before.
    bool IsReplayLevel() const;
    bool IsEndlessRun() const;

    // A level ends
    /// Books the run, once.
    Engine::Task<> FinishLevel(int levelIndex, bool isWin, bool isPlayerQuit);
    int NewCollectedStarsCount() const;  // of the last win
    int NewlyEarnedStarsCount() const;   // those among them that the player did not have
    void SetNewlyEarnedStarsCount(int count);
    int CleanDeliveryBonus() const;  // coins that the last win paid for it
    const LoseRunReward& LastLoseReward() const { return _lastLoseReward; }
    bool WasLastWinFirstClear() const;
    int CalculateCollectedStars(int levelIndex, int deliveredPackageCount, int expiredStarCount) const;
    /// After the result, instead of on to the next level.
    bool ShouldReturnHomeAfterLevel(int levelIndex) const;
    /// What the slot machine after this level can give.
    std::vector<Core::SlotItemConfig> GetSlotMachineItems(int levelIndex) const;

    // The weekly challenge
    /// Whether it is open now.
    bool IsEndlessAvailable() const;
    Engine::Task<bool> IsEndlessRequirementSatisfied();
    /// Both.
    Engine::Task<bool> CanShowEndless();
    Engine::TimeSpan GetEndlessTimeToFinish() const;
    Engine::DateTime GetEndChallengeTime() const;  // local
    Engine::Task<EndlessLeaderboardStatusDto> GetEndlessLeaderboardStatus();

protected:
    void OnInitialize() override;

private:
    LoseRunReward _lastLoseReward;
};

}  // namespace Larkspur::Application
