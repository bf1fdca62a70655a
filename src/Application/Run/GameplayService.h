#pragma once
// The run that is being driven, or was driven last: the only service that talks to the driving.
#include "Application/Abstraction/AppService.h"
#include "Application/Run/GameplayDto.h"
#include "Application/Run/StuntRewardCalculator.h"
#include "Engine/Basics/Event.h"
#include "Shared/Course/MapConfigData.h"
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::Application {

class GameplayService : public AppService {
public:
    Engine::Event<Shared::GameplayState> onGameStateChanged;
    Engine::Event<Shared::VehicleState> onVehicleStateChanged;
    Engine::Event<Shared::BoosterType> onBoosterUsed;
    Engine::Event<Shared::BoosterType> onBoosterFinished;
    Engine::Event<Shared::BoosterType, float /*from 0 to 1*/> onActiveBoosterElapsedTime;
    Engine::Event<Engine::Vector3> onRespawnPointReached;
    Engine::Event<> onVehicleRevived;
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
    void ActiveBooster(Shared::BoosterType boosterType);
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
    bool IsGameRunning() const;
    bool IsPaused() const;
    bool IsEndlessRun() const;
    int CurrentLevelIndex() const;
    bool IsVehicleOnGround() const;
    float TotalElapsedTime() const;  // seconds, restarts included
    int TravelledDistance() const;
    int DeliveredPackageAmount() const;
    float LevelCompletionTime() const;  // seconds
    int ExpiredStarCount() const;
    bool HasLostPackage() const;
    Core::LoseReason LoseReason() const;
    float RouteProgress() const;  // the farthest point, from 0 to 1
    int RemainingDistance() const;
    std::uint32_t CollectedCoins() const;
    Application::StuntSummary StuntSummary() const;
    int BrakeCount() const;
    bool HasReleasedGas() const;
    int ReviveCount() const;
    float MaxRpmReached() const;
    std::optional<float> ReverseTravelledDistance() const;  // where the van first went back

protected:
    void OnInitialize() override;

private:
    std::map<Shared::BoosterType, int> _boosterAmounts;
};

}  // namespace Larkspur::Application
