#pragma once
// The run that is being driven, or was driven last: the only service that talks to the driving.
#include "Application/Abstraction/AppService.h"
#include "Application/Run/GameplayDto.h"
#include "Application/Run/StuntRewardCalculator.h"
#include "Common/TimeToolkit/PauseHelper.h"
#include "CrestlineSystem/Facade/CrestlineFacade.h"
#include "Engine/Basics/Event.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Shared/Course/MapConfigData.h"
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::Application {

class AnalyticsService;
class UserService;

class GameplayService : public AppService {
public:
    Engine::Event<Shared::GameplayState> onGameStateChanged;
    Engine::Event<Shared::VehicleState> onVehicleStateChanged;
    Engine::Event<Shared::BoosterType> onBoosterUsed;
    Engine::Event<Shared::BoosterType> onBoosterFinished;
    Engine::Event<Shared::BoosterType, float /*from 0 to 1*/> onActiveBoosterElapsedTime;
    Engine::Event<Shared::BoosterType> onBoosterReady;  // it can be used again
    Engine::Event<Engine::Vector3> onRespawnPointReached;
    Engine::Event<> onVehicleRevived;
    Engine::Event<> onGameRestarted;
    Engine::Event<> onPackageJointBroke;
    Engine::Event<float /*from 0 to 1*/> onRatioVehiclePositionCalculated;
    Engine::Event<int> onRemainingDistanceCalculated;
    Engine::Event<int> onTravelledDistanceCalculated;
    Engine::Event<float /*from 0 to 1*/> onVehicleRpmCalculated;
    Engine::Event<float /*degrees*/> onVehicleRotationChanged;
    Engine::Event<const std::string& /*label*/> onFlagReached;
    Engine::Event<> onCoinCollected;
    Engine::Event<const std::string& /*id*/> onTutorialPointReached;
    Engine::Event<> onStuntAirborne;
    Engine::Event<> onStuntHighAir;
    Engine::Event<const Shared::StuntLanding&> onStuntLanded;
    Engine::Event<const StuntReward&> onStuntRewarded;

    // The run
    /// True once it can be driven.
    Engine::Task<bool> StartGame(std::shared_ptr<Shared::MapConfigData> mapConfig, Shared::VehicleConfigData vehicleConfig);
    Engine::Task<> StopGame();
    /// From the start of the same course.
    Engine::Task<> RestartGame();
    /// At the last checkpoint. Whoever asks has paid for it.
    Engine::Task<> ReviveVehicle(bool isByAd);
    void Pause();
    void UnPause();
    /// Stops the time for a lesson, besides any pause.
    void HoldForTutorial();
    void ReleaseTutorialHold();
    void LoseByTimeUp();
    void SetExpiredStarCount(int count);
    /// These two before StartGame.
    void SetCurrentLevel(int levelIndex);
    void SetBestRouteProgress(float routeProgress);

    // The driver
    void Accelerate();
    void StopAcceleration();
    void DecelerateStart();
    void DecelerateEnd();
    /// Takes one only if it works. False when it does not.
    bool ActiveBooster(Shared::BoosterType boosterType);
    void ShowTiltHint(Shared::TiltHint hint);
    /// onStuntHighAir is raised above it.
    void SetHighAirHeight(float height);

    // The player's boosters, which no save holds: they last until the next level ends.
    int GetBoosterAmount(Shared::BoosterType boosterType) const;
    /// With an entry for each booster.
    std::map<Shared::BoosterType, int> GetBoosterAmounts() const;
    void IncreaseBooster(Shared::BoosterType boosterType, int amount);
    void ClearBoosters();
    Engine::Task<> GrantTutorialBooster(Shared::BoosterType boosterType);

    // How the run stands, also after it has ended
    Engine::Task<GameplayDto> GetGameplayDataDto();
    bool IsGameRunning() const { return _isGameRunning; }
    bool IsPaused() const { return _pause.has_value(); }
    bool IsEndlessRun() const { return _runType == Shared::RunType::Endless; }
    int CurrentLevelIndex() const { return _currentLevelIndex; }
    bool IsVehicleOnGround() const { return _isGameRunning && _crestlineFacade && _crestlineFacade->Properties().IsVehicleOnGround(); }
    int ParcelsOnBoard() const { return _crestlineFacade ? _crestlineFacade->Properties().DeliveredPackageCount() : 0; }
    std::optional<Engine::Vector3> HighestParcel() const { return _crestlineFacade ? _crestlineFacade->Properties().HighestParcel() : std::nullopt; }
    float TotalElapsedTime() const { return _crestlineFacade ? _crestlineFacade->Properties().TotalElapsedTime() : 0; }  // seconds, restarts included
    int TravelledDistance() const { return _attempt.travelledDistance; }
    int DeliveredPackageAmount() const { return _attempt.deliveredPackageAmount; }
    float LevelCompletionTime() const { return _attempt.levelCompletionTime; }  // seconds
    int ExpiredStarCount() const { return _attempt.expiredStarCount; }
    bool HasLostPackage() const { return _attempt.hasLostPackage; }
    Core::LoseReason LoseReason() const { return _attempt.loseReason; }
    float RouteProgress() const { return _attempt.routeProgress; }  // the farthest point, from 0 to 1
    int RemainingDistance() const { return _attempt.remainingDistance; }
    std::uint32_t CollectedCoins() const { return _attempt.collectedCoins; }
    const Application::StuntSummary& StuntSummary() const { return _stuntRewardCalculator->Summary(); }
    int BrakeCount() const { return _attempt.brakeCount; }
    bool HasReleasedGas() const { return _attempt.hasReleasedGas; }
    int ReviveCount() const { return _attempt.reviveCount; }
    float MaxRpmReached() const { return _attempt.maxRpmReached; }
    std::optional<float> ReverseTravelledDistance() const { return _attempt.reverseTravelledDistance; }  // where the van first went back

protected:
    void OnInitialize() override;

private:
    /// What has come of the present try. A restart begins another one.
    struct Attempt {
        int travelledDistance = 0, remainingDistance = 0;
        int deliveredPackageAmount = 0;
        float levelCompletionTime = 0;
        int expiredStarCount = 0;
        bool hasLostPackage = false;
        Core::LoseReason loseReason = Core::LoseReason::None;
        float routeProgress = 0;
        std::uint32_t collectedCoins = 0;
        int brakeCount = 0, reviveCount = 0;
        bool hasReleasedGas = false;
        float maxRpmReached = 0;
        std::optional<float> reverseTravelledDistance;
    };
    /// The last respawn point that was passed, and what a revive brings back.
    struct Checkpoint {
        Engine::Vector3 position;
        float time;
        std::uint32_t collectedCoins;
    };

    Engine::Task<> TryStart(std::shared_ptr<Shared::MapConfigData> mapConfig, Shared::VehicleConfigData vehicleConfig);
    void BeginAttempt();
    void ListenToRun();
    void ListenToCampaign();
    void Finish();
    void Lose(Core::LoseReason reason);
    void BookDistance(int distance);
    void PayStunts(const Shared::StuntLanding& landing);
    /// Logs the refusal when there is nothing to drive.
    bool CanDrive(const char* refusal) const;
    void StopClock();
    void ResumeClock();
    Engine::Task<> BookBoosterUse(Shared::BoosterType boosterType);

    AnalyticsService* _analyticsService = nullptr;
    UserService* _userService = nullptr;

    Engine::Ref<CrestlineSystem::CrestlineFacade> _crestlineFacade;  // empty when there is no run
    bool _isGameLoading = false, _isGameRunning = false;
    Shared::RunType _runType = Shared::RunType::Normal;
    std::vector<float> _respawnPointsRatios;
    int _currentLevelIndex = 0;
    float _bestRouteProgress = 0;

    int _attemptNumber = 0;
    Attempt _attempt;
    std::optional<Checkpoint> _checkpoint;
    int _lastDistance = 0;       // reported, not the farthest
    float _vehicleRotation = 0;  // degrees
    float _airborneStartTime = 0;
    std::optional<StuntRewardCalculator> _stuntRewardCalculator;

    std::optional<Common::PauseRequest> _pause, _tutorialHold;
    std::map<Shared::BoosterType, int> _boosterAmounts;
};

}  // namespace Larkspur::Application
