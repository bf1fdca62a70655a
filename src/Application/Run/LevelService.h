#pragma once
// Levels and endless runs: who may play them, what a run pays, and what the player has achieved with it.
#include "Application/Abstraction/AppService.h"
#include "Application/Challenge/EndlessLeaderboardStatusDto.h"
#include "Core/Enums/LevelEnums.h"
#include "Core/User/UserData.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::Application {

class AnalyticsService;
class GameplayService;
class TutorialService;
class UserService;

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
    /// True once it can be driven. The van wears what the player has chosen, or what is lent to him.
    Engine::Task<bool> TryRunLevel(int levelIndex) { return RunLevel(levelIndex, std::nullopt); }
    Engine::Task<bool> TryRunLevel(int levelIndex, Shared::VehicleCosmeticData trialVehicleCosmeticData) { return RunLevel(levelIndex, trialVehicleCosmeticData); }
    /// Above 1 for those who have lost the level too often: the stars last longer.
    float GetTimeLimitMultiplier(const Core::UserData& userData, int levelIndex) const;
    /// The level that was started last had been won before.
    bool IsReplayLevel() const { return _isReplayLevel; }
    bool IsEndlessRun() const { return _isEndless; }

    // A level ends
    /// Books the run, once.
    Engine::Task<> FinishLevel(int levelIndex, bool isWin, bool isPlayerQuit);
    int NewCollectedStarsCount() const { return _newCollectedStarsCount; }  // of the last run, 0 when it was lost
    int NewlyEarnedStarsCount() const { return _newlyEarnedStarsCount; }    // those of the last win that the player did not have
    void SetNewlyEarnedStarsCount(int count) { _newlyEarnedStarsCount = count; }
    int CleanDeliveryBonus() const { return _cleanDeliveryBonus; }  // coins that the last win paid for it
    const LoseRunReward& LastLoseReward() const { return _lastLoseReward; }
    bool WasLastWinFirstClear() const { return _wasLastWinFirstClear; }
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
    /// Local, to the minute: tells one challenge from another.
    Engine::DateTime GetEndChallengeTime() const;
    /// True once this week's road can be driven, in the van that the player has chosen, with parts that are the same for everybody. It ends with
    /// FinishLevel, too.
    Engine::Task<bool> StartEndlessRun();
    /// Posts first what no board has yet. Boards that are late count as unread.
    Engine::Task<EndlessLeaderboardStatusDto> GetEndlessLeaderboardStatus();
    /// The first ten and the player with his neighbours, the leader first.
    Engine::Task<std::vector<Core::LeaderboardUserData>> GetSocialLeaderboard(Core::Leaderboards leaderboard);
    Engine::Task<std::vector<Core::LeaderboardCountryData>> GetEndlessCountryLeaderboard();

protected:
    void OnInitialize() override;

private:
    struct LevelResult {
        int TraveledDistance;
        int DeliveredPackageCount;
        float LevelCompletionTime;  // seconds
        int ExpiredStarCount;
    };

    Engine::Task<> SelectNextLevel();
    Engine::Task<bool> RunLevel(int levelIndex, std::optional<Shared::VehicleCosmeticData> trialVehicleCosmeticData);
    const Core::LevelData& Level(int levelIndex) const { return *GameDesignConfig().LevelConfig.GetLevelByIndex(levelIndex); }
    /// Throws std::logic_error for a level without a stack.
    const Shared::StackData& StackOf(int levelIndex) const;
    void UpdateBestRunMarker(float bestRouteProgress);
    void SendLevelStartAnalytics(int levelIndex, Core::UserData& user);

    /// Everything that a run pays, in one write.
    Engine::Task<> BookWin(std::shared_ptr<Core::UserData> user, int levelIndex, LevelResult result);
    Engine::Task<> BookLoss(std::shared_ptr<Core::UserData> user, int levelIndex, bool isPlayerQuit);
    Engine::Task<> AwardCoins(int amount, Core::GameResourceDomain resourceDomain);
    Engine::Task<> AwardFirstClear(int levelIndex);
    void AwardStars(Core::UserData& user, int levelIndex, const LevelResult& result);
    bool HasLootBoxBefore(int gameLevel) const;
    Engine::Task<> GiveFirstLevelRewards();
    /// What happens besides: nothing of it may cost the player his result.
    void FollowUpWin(int levelIndex, const LevelResult& result);
    void FollowUpLoss(int levelIndex, const LevelResult& result, bool isPlayerQuit);
    Engine::Task<> UpdateLatestLevelPlayed(int levelIndex);
    Engine::Task<std::vector<Shared::EndlessFlagData>> GetEndlessFlags();
    void FinishEndlessLevel(bool isPlayerQuit);
    Engine::Task<> BookPlace(Engine::DateTime weekEnd);
    Engine::Task<> UpdateLeaderboardIfNeeded();
    Engine::Task<> UpdateLeaderboards(int travelledDistance);

    void UnlockAchievements(Core::UserData& user, int levelIndex);
    void SendLevelCompletionAnalytics(int levelIndex, bool isWin, const LevelResult& result);
    void SendPlayDataCompletionEvents(int levelIndex);

    AnalyticsService* _analyticsService = nullptr;
    GameplayService* _gameplayService = nullptr;
    TutorialService* _tutorialService = nullptr;
    UserService* _userService = nullptr;
    Persistence::UserRepository* _userRepository = nullptr;

    bool _isReplayLevel = false, _isEndless = false;
    bool _isRunFinished = false;  // the run has been booked
    int _newCollectedStarsCount = 0, _newlyEarnedStarsCount = 0;
    int _cleanDeliveryBonus = 0;
    bool _wasLastWinFirstClear = false;
    LoseRunReward _lastLoseReward;

    Engine::DateTime _challengeEnd;      // of the week in which the last endless run began
    bool _isEndlessRewardValid = false;  // that run has raised the player's score
    Engine::Task<> _posting = Engine::Finished();
};

}  // namespace Larkspur::Application
