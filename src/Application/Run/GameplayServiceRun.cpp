// A run from its start to its end, and what came of it.
#include <cmath>

#include "Application/Locators/AppServiceLocator.h"
#include "Application/Outside/AnalyticsService.h"
#include "Application/Run/GameplayService.h"
#include "Application/Shop/UserService.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Busy.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Application {

using namespace Engine;
using Common::PauseHelper;
using Core::LoseReason;
using CrestlineSystem::CrestlineFacade;
using Shared::GameplayState;
using Shared::RunType;

namespace {

// The remainder folds full turns away into -180 to 180 degrees: 350 becomes -10 and is upright,
// 190 becomes -170 and is upside down. Exactly 100 does not count yet.
bool IsUpsideDown(float rotation) { return std::abs(std::remainder(rotation, 360.0f)) > 100; }

}  // namespace

void GameplayService::OnInitialize() {
    _analyticsService = Services().Get<AnalyticsService>();
    _userService = Services().Get<UserService>();
    // The calculator must exist before the first attempt: BeginAttempt and StuntSummary
    // dereference it unchecked.
    _stuntRewardCalculator.emplace(GameDesignConfig().CoreLoopConfig);
}

// ---- the start

Task<bool> GameplayService::StartGame(std::shared_ptr<Shared::MapConfigData> mapConfig, Shared::VehicleConfigData vehicleConfig) {
    if (_isGameLoading) {
        LogWarning("GameplayService: StartGame Game is being loaded, Wait until the game loads, Maybe you must restart it instead of starting");
        co_return false;
    }
    if (_isGameRunning) {
        LogWarning("Game is already started. Finish the current game first.");
        co_return false;
    }
    // Covers the whole awaited load, so that a second StartGame meanwhile is refused above.
    const Busy busy(_isGameLoading);
    try {
        co_await TryStart(std::move(mapConfig), std::move(vehicleConfig));
    } catch (const std::exception& error) {
        LogError("GameplayService: StartGame failed: {0}", error);
        // The failure may come after the run was marked as running, so the flag is taken back too
        // and the caller gets false.
        _isGameRunning = false;
        _crestlineFacade = {};
        CrestlineFacade::Stop();  // also what stands of a run that could not be built
    }
    co_return _isGameRunning;
}

Task<> GameplayService::TryStart(std::shared_ptr<Shared::MapConfigData> mapConfig, Shared::VehicleConfigData vehicleConfig) {
    // Read before the config is moved away in the next line. IsEndlessRun, which decides what is
    // listened to, depends on it.
    _runType = mapConfig->RunType();
    _crestlineFacade = co_await CrestlineFacade::Run(std::move(mapConfig), std::move(vehicleConfig));
    _respawnPointsRatios = IsEndlessRun() ? std::vector<float>() : _crestlineFacade->Properties().RespawnPositionsRatios();
    ListenToRun();
    BeginAttempt();
    // Raised before _isGameRunning is set: listeners can already use the facade through this
    // service, but pedals and boosters are still refused.
    onGameStateChanged.Raise(GameplayState::Started);
    _isGameRunning = true;
    _crestlineFacade->Actions().ShowBestRunMarker(_bestRouteProgress);
    _crestlineFacade->Actions().StartTimer();
}

void GameplayService::BeginAttempt() {
    // A new number tells a revive that is still waiting that its attempt is over. Level, best
    // progress and boosters are not part of an attempt and stay.
    ++_attemptNumber;
    _attempt = {};
    _checkpoint.reset();
    _lastDistance = 0;
    _vehicleRotation = 0;
    _stuntRewardCalculator->Reset();
}

/// The subscriptions go with the run.
void GameplayService::ListenToRun() {
    const auto& events = _crestlineFacade->Events();
    events.onCheckPointReached().Subscribe(*this, [this](SceneObject& point) {
        // The newest point replaces the one before. The coins are noted with it, as a revive goes
        // back to that count.
        _checkpoint = {point.Position(), _crestlineFacade->Properties().ElapsedTime(), _attempt.collectedCoins};
        onRespawnPointReached.Raise(_checkpoint->position);
    });
    events.onAnyPackageJointBroke().Subscribe(*this, [this] {
        _attempt.hasLostPackage |= _isGameRunning;  // what falls in the confetti has arrived
        onPackageJointBroke.Raise();
    });
    // The event brings no cause, so the last reported rotation decides between a flipped van and a
    // lost parcel.
    events.onLoseGame().Subscribe(*this, [this] { Lose(IsUpsideDown(_vehicleRotation) ? LoseReason::FlippedOver : LoseReason::PackageLost); });
    events.onEnterFailZone().Subscribe(*this, [this] { Lose(LoseReason::FailZone); });
    events.onBoosterFinished().Subscribe(*this, [this](Shared::BoosterType booster) { onBoosterFinished.Raise(booster); });
    events.onActiveBoosterElapsedTime().Subscribe(*this, [this](Shared::BoosterType booster, float share) { onActiveBoosterElapsedTime.Raise(booster, share); });
    events.onBoosterReady().Subscribe(*this, [this](Shared::BoosterType booster) { onBoosterReady.Raise(booster); });
    events.onVehicleRpmCalculated().Subscribe(*this, [this](float rpm) {
        _attempt.maxRpmReached = std::max(_attempt.maxRpmReached, rpm);
        onVehicleRpmCalculated.Raise(rpm);
    });
    events.onVehicleRotationChanged().Subscribe(*this, [this](float rotation) {
        _vehicleRotation = rotation;
        onVehicleRotationChanged.Raise(rotation);
    });
    events.onCoinCollected().Subscribe(*this, [this] {
        ++_attempt.collectedCoins;
        onCoinCollected.Raise();
    });
    events.onStuntAirborne().Subscribe(*this, [this] {
        if (!_isGameRunning) return;
        // The landing is timed with TotalElapsedTime as well, so both ends of a jump are on the
        // same clock.
        _airborneStartTime = TotalElapsedTime();
        onStuntAirborne.Raise();
    });
    events.onStuntHighAir().Subscribe(*this, [this] {
        if (_isGameRunning) onStuntHighAir.Raise();
    });
    events.onStuntLanded().Subscribe(*this, [this](const Shared::StuntLanding& landing) {
        // Passed on even when the run is over, so that listeners can close a jump that ended in a
        // wreck. Only the pay needs a running game.
        onStuntLanded.Raise(landing);
        if (_isGameRunning) PayStunts(landing);
    });
    events.onTravelledDistanceCalculated().Subscribe(*this, &GameplayService::BookDistance);
    if (IsEndlessRun()) events.onFlagPointActivated().Subscribe(*this, [this](const std::string& label) { onFlagReached.Raise(label); });
    else ListenToCampaign();
}

void GameplayService::ListenToCampaign() {
    const auto& events = _crestlineFacade->Events();
    events.onCampaignLevelFinished().Subscribe(*this, &GameplayService::Finish);
    events.onTutorialPointReached().Subscribe(*this, [this](const std::string& id) {
        if (_isGameRunning) onTutorialPointReached.Raise(id);  // a lesson would stop the time for a wreck
    });
    events.onLevelRemainingDistanceCalculated().Subscribe(*this, [this](int distance) {
        // After the end the last values must stand, since the getters still serve them.
        if (!_isGameRunning) return;
        _attempt.remainingDistance = distance;
        onRemainingDistanceCalculated.Raise(distance);
    });
    events.onLevelVehiclePositionRatioCalculated().Subscribe(*this, [this](float ratio) {
        if (!_isGameRunning) return;
        // Keeps the farthest point while the event tells the present one: after 0.6 and then 0.4,
        // the attempt holds 0.6 and listeners get 0.4.
        _attempt.routeProgress = std::max(_attempt.routeProgress, ratio);
        onRatioVehiclePositionCalculated.Raise(ratio);
    });
}

/// An endless run counts the farthest point that was reached alive, and its dial stops there: a van that rolls on after its end gains nothing.
/// Nor has a wreck gone back.
void GameplayService::BookDistance(int distance) {
    if (IsEndlessRun() && !_isGameRunning) distance = _attempt.travelledDistance;
    // Holds the first step back only. After 80 and then 79 it is 79, and later reversing leaves it
    // alone.
    if (_isGameRunning && distance < _lastDistance && !_attempt.reverseTravelledDistance) _attempt.reverseTravelledDistance = static_cast<float>(distance);
    _lastDistance = distance;
    // After 120 and then 110, an endless run keeps 120, while a level follows the van down to 110.
    _attempt.travelledDistance = IsEndlessRun() ? std::max(_attempt.travelledDistance, distance) : distance;
    onTravelledDistanceCalculated.Raise(distance);
}

void GameplayService::PayStunts(const Shared::StuntLanding& landing) {
    // The coins are announced, not added to the attempt's collected coins: whoever listens to
    // onStuntRewarded gets them.
    for (const auto& reward : _stuntRewardCalculator->Evaluate(landing, _airborneStartTime, TotalElapsedTime())) {
        _analyticsService->NewDesignEvent(static_cast<float>(reward.Coins), Core::AnalyticsConstants::CoreLoop::Stunt(Format("{0}", reward.Type)));
        onStuntRewarded.Raise(reward);
    }
}

// ---- the end

void GameplayService::Finish() {
    if (!_isGameRunning) return;
    // Parcels and time are booked before the state is raised, so that its listeners read the final
    // figures from the getters.
    _attempt.deliveredPackageAmount = _crestlineFacade->Properties().DeliveredPackageCount();
    _attempt.levelCompletionTime = _crestlineFacade->Properties().ElapsedTime();
    _crestlineFacade->Actions().StopTimer();
    _crestlineFacade->Actions().SetRunComplete();
    _isGameRunning = false;
    onGameStateChanged.Raise(GameplayState::Finished);
}

/// Only the first cause counts, and none after the finish.
void GameplayService::Lose(Core::LoseReason reason) {
    if (!_isGameRunning) return;
    // Set before the event, because listeners may ask for LoseReason right away.
    _attempt.loseReason = reason;
    _isGameRunning = false;
    ReleaseTutorialHold();  // a lesson may have begun in the same frame
    _crestlineFacade->Actions().WindDownEngineSound();
    onGameStateChanged.Raise(GameplayState::Lose);
}

void GameplayService::LoseByTimeUp() { Lose(LoseReason::OutOfTime); }
void GameplayService::SetExpiredStarCount(int count) { _attempt.expiredStarCount = count; }

Task<> GameplayService::StopGame() {
    ReleaseTutorialHold();
    const bool wasThereRun = static_cast<bool>(_crestlineFacade);
    if (wasThereRun) {
        // Makes a revive that is still in progress give up instead of marking the stopped run as
        // running.
        ++_attemptNumber;
        _isGameRunning = false;
        if (IsEndlessRun()) _analyticsService->NewDesignEvent(static_cast<float>(ReviveCount()), Core::AnalyticsConstants::EndlessV2::LoseReviveCount());
    }
    UnPause();  // also when the run has gone by itself: the menu must not stand still
    if (!wasThereRun) co_return;
    // UnPause may have set the timer going again while the facade was still held, so it is stopped
    // after that.
    _crestlineFacade->Actions().StopTimer();
    _crestlineFacade = {};
    try {
        // The service lets go of its own reference first. If stopping fails, the error is logged
        // and Stopped is still raised.
        CrestlineFacade::Stop();
    } catch (const std::exception& error) {
        LogError("[GameplayService] Failed to stop CrestlineFacade: {0}", error);
    }
    onGameStateChanged.Raise(GameplayState::Stopped);
}

// ---- another try

Task<> GameplayService::RestartGame() {
    if (!_crestlineFacade) co_return;
    ReleaseTutorialHold();
    // The counters are cleared and the run marked as running before the driving restarts, so what
    // it reports from then on belongs to the new attempt. The facade and its subscriptions are
    // kept. A pause is not lifted here.
    BeginAttempt();
    _isGameRunning = true;
    const auto& actions = _crestlineFacade->Actions();
    actions.Restart();
    actions.ShowBestRunMarker(_bestRouteProgress);
    actions.ResetVehicle();
    onGameRestarted.Raise();
}

Task<> GameplayService::ReviveVehicle(bool isByAd) {
    // Coins picked up after the checkpoint are lost: with 12 at the checkpoint and 15 at the
    // crash, the count goes back to 12. Without a checkpoint it falls to zero, and there is no
    // revive.
    _attempt.collectedCoins = _checkpoint ? _checkpoint->collectedCoins : 0;
    if (!_checkpoint || !_crestlineFacade) co_return;
    ++_attempt.reviveCount;
    // Copied before the wait, since a restart meanwhile clears _checkpoint.
    const auto checkpoint = *_checkpoint;
    const int attempt = _attemptNumber;
    _crestlineFacade->Actions().StopTimer();
    co_await _crestlineFacade->Actions().ReviveVehicle(checkpoint.position, checkpoint.time);
    if (attempt != _attemptNumber) co_return;  // stopped or restarted meanwhile
    // The van now stands farther back. Without this, the next distance would look like reversing
    // to BookDistance.
    _lastDistance = 0;
    _isGameRunning = true;
    onVehicleRevived.Raise();

    using namespace Core::AnalyticsConstants;
    _analyticsService->NewDesignEvent(PlayData::AcceptRevive(_currentLevelIndex));
    if (IsEndlessRun()) _analyticsService->NewDesignEvent(isByAd ? EndlessV2::ReviveAd() : EndlessV2::ReviveCoin());
}

// ---- the clock

void GameplayService::Pause() {
    if (_pause) return;
    // The request lives in _pause, so a filled optional is what being paused means, and UnPause
    // ends it by emptying it.
    PauseHelper::Instance().NewPauseRequest(_pause.emplace());
    StopClock();
    onGameStateChanged.Raise(GameplayState::Paused);
}

void GameplayService::UnPause() {
    if (!_pause) return;
    _pause.reset();
    ResumeClock();
    onGameStateChanged.Raise(GameplayState::UnPaused);
}

void GameplayService::HoldForTutorial() {
    // Kept apart from the pause and raises no state, so listeners do not take a lesson for a
    // pause.
    if (_tutorialHold || !_crestlineFacade) return;
    PauseHelper::Instance().NewPauseRequest(_tutorialHold.emplace());
    StopClock();
}

void GameplayService::ReleaseTutorialHold() {
    if (!_tutorialHold) return;
    _tutorialHold.reset();
    ResumeClock();
}

void GameplayService::StopClock() {
    if (_crestlineFacade) _crestlineFacade->Actions().PauseTimer();
}

void GameplayService::ResumeClock() {
    // The clock goes on only when both holds are gone, which is why callers empty theirs first. If
    // the player pauses during a lesson, UnPause leaves the clock standing and ReleaseTutorialHold
    // starts it.
    if (_crestlineFacade && !_pause && !_tutorialHold) _crestlineFacade->Actions().ResumeTimer();
}

// ---- what the level service says before a start

void GameplayService::SetCurrentLevel(int levelIndex) { _currentLevelIndex = levelIndex; }
// Kept across attempts, so a restart puts the marker at the same place as the start did.
void GameplayService::SetBestRouteProgress(float routeProgress) { _bestRouteProgress = routeProgress; }

}  // namespace Larkspur::Application
