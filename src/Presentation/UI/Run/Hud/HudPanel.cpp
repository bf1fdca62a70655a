/*
 * Connects the parts of the driving screen with the presenter, which reports what the van does,
 * and with the GameplayController, which hears of lost stars and of the end of the time. BindModel
 * hands the data of the level to the parts. OnShow then resets them and starts the countdown, and
 * when that is completed the stars begin to drain and OnUpdate does its work. The token of _shown
 * lasts for one showing, so hiding the panel ends the countdown and the finish.
 */
#include "Presentation/UI/Run/Hud/HudPanel.h"

#include <utility>

#include "Engine/Interface/Canvas.h"
#include "InterfaceAdapter/Run/GameplayController.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Core::GameMode;

namespace {

GameplayController& RunController() { return *Common::MvvmRepo::GetController<GameplayController>(); }

/// Of the level that brings the first booster, until one was used.
std::optional<Shared::BoosterType> FindLessonBooster(const GameplayViewModel& model) {
    const auto booster = model.Boosters.TutorialBoosterType();
    if (!booster || !model.Boosters.IsBoosterTutorialPending) return {};
    // There has to be at least one unlocked booster, as the minimum of an empty range is
    // undefined. If the lowest unlock level is 3, the lesson belongs to level 3 alone; in level 4
    // the result is empty even while the lesson is pending.
    const auto& firstUnlocked = std::ranges::min(model.Boosters.UnlockedBoosters, {}, &ViewUserBooster::UnlockLevel);
    return model.Info.LevelData.LevelIndex == firstUnlocked.UnlockLevel ? booster : std::nullopt;
}

/// Lets a high stack through: a place in the world.
void FadeBefore(std::optional<Vector3> parcel, CanvasGroup& group) {
    constexpr float seenThrough = 0.5f, rate = 8;
    const auto* eye = Camera::Main();
    const auto* canvas = group.Object().GetComponentInParent<Canvas>();
    // Without a parcel, a camera or a canvas nothing is in the way, and the group goes back to
    // full strength.
    const bool isInTheWay = parcel && eye && canvas && Rectangle::Of(group.Object()).Contains(canvas->ToWorld(eye->WorldToViewportPoint(*parcel)), 40);
    // Each frame covers a share of the way that is left. At 60 frames a second that is 8/60, about
    // 0.13, so the first step from 1 towards 0.5 ends near 0.93. The clamp keeps a frame longer
    // than an eighth of a second from shooting past the goal.
    group.alpha = Lerp(group.alpha, isInTheWay ? seenThrough : 1, Clamp01(Time().UnscaledFrameTime() * rate));
}

}  // namespace

// ---- wired once

void HudPanel::OnInitialize() {
    pauseButton->onClick.Subscribe(*this, [this] { onPauseClick.Raise(); });
    walletIndicators->OnCoinClick.Subscribe(*this, [this] { onCoinClick.Raise(); });
    hudCountdown->onStateChanged.Subscribe(*this, &HudPanel::OnCountDownStateChanged);
    hudStarTimer->onStarEmptied.Subscribe(*this, [](int count) { RunController().SetExpiredStarCount(count); });
    hudStarTimer->onTimeUp.Subscribe(*this, [] { RunController().LoseByTimeUp(); });
}

void HudPanel::BindDependency(GameplayPresenter& presenter) {
    _presenter = &presenter;
    // This handler and the next write to the same display. The mode is asked at each event, since
    // the binding does not depend on the level.
    presenter.onRemainingDistanceChanged.Subscribe(*this, [this](int distance) {
        if (RunController().GameMode() == GameMode::Campaign) hudSpeedometer->SetDistanceText(distance);
    });
    presenter.onTravelledDistanceChanged.Subscribe(*this, [this](int distance) {
        if (RunController().GameMode() == GameMode::Challenge) hudSpeedometer->SetDistanceText(distance);
    });
    presenter.onFlagReached.Subscribe(*this, [this](const std::string& label) { ShowMessage(label); });
    // The progress is also kept, because a checkpoint is captured with it further down.
    presenter.onVehiclePositionOverLevelProgress.Subscribe(*this, [this](float progress) { hudRoute->FillBar(_routeProgress = progress); });
    presenter.onVehicleRpmCalculated.Subscribe(*this, [this](float rpm) { hudSpeedometer->SetNeedle(rpm); });
    presenter.onActiveBoosterElapsedTime.Subscribe(*hudBoosters, &HudBoosters::SetBoosterElapsedTime);
    presenter.onBoosterReady.Subscribe(*hudBoosters, &HudBoosters::SetBoosterFinished);
    presenter.onCoinCollected.Subscribe(*walletIndicators, [this] {
        // The amount comes first: it switches on what BumpCollectedCoins moves, which is hidden
        // until the first coin.
        walletIndicators->ShowCollectedCoins(_presenter->CollectedCoins());
        walletIndicators->BumpCollectedCoins();
    });
    presenter.onUserCoinsValueChanged.Subscribe(*walletIndicators, &HUDWalletIndicators::UpdateCurrentCoin);
    presenter.onStuntAirborne.Subscribe(*hudStuntFeedback, &HUDStuntFeedback::OnAirborne);
    presenter.onStuntLanded.Subscribe(*hudStuntFeedback, &HUDStuntFeedback::OnLanded);
    presenter.onStuntRewarded.Subscribe(*hudStuntFeedback, &HUDStuntFeedback::OnRewarded);
    presenter.onAirLessonHintChanged.Subscribe(*hudAirLessonHint, &HUDAirLessonHint::SetVisible);
    presenter.onVehicleRotationChanged.Subscribe(*hudAirLessonHint, &HUDAirLessonHint::OnVehicleRotationChanged);
    presenter.onTutorialPointReached.Subscribe(*hudBoosterTutorial, &HUDBoosterTutorial::OnTutorialPointReached);
    presenter.onRespawnPointReached.Subscribe(*this, [this](Vector3) {  // a wreck slides past them, too, when its stars have gone with the parcels
        if (_presenter->IsGameRunning()) hudStarTimer->CaptureCheckpoint(_routeProgress);
    });
    presenter.onPackageDropped.Subscribe(*this, [this] {
        if (_presenter->IsGameRunning()) hudStarTimer->BreakStars(1);
    });
    // Only noted here. The next ResetUI acts on it.
    presenter.onVehicleRevived.Subscribe(*this, [this] { _isRevived = true; });
}

void HudPanel::BindModel(const GameplayViewModel& model) {
    _model = model;
    const auto& info = model.Info;
    const bool isCampaign = info.GameMode == GameMode::Campaign;
    levelName->SetText(info.LevelName);
    walletIndicators->UpdateCurrentCoin(model.Economy.Coins);
    walletIndicators->coinButton->interactable = model.Economy.IsShopOpen;
    // A hidden panel is left alone, as ResetUI fills the column when a new run is shown.
    if (IsShown()) hudBoosters->UpdateBoosters(model.Boosters.AvailableBoosters);
    for (const auto& pedal : {inputPedals->gasPedal, inputPedals->brakePedal}) pedal->keyCaps->SetActive(model.UI.ShowHUDTutorial);
    hudBoosterTutorial->SetTutorialBooster(FindLessonBooster(model));
    hudStuntFeedback->SetAirtimeThresholds(info.MinRewardedAirtime, info.BigAirSeconds, info.HugeAirSeconds);
    hudRoute->Object().SetActive(isCampaign);
    // The rest needs the star times of a campaign level, so other modes leave here.
    if (!isCampaign) return hudStarTimer->Deactivate();
    hudRoute->InitRespawnPoints(info.MoppetPositions);
    const auto& level = *GameDesignConfig().LevelConfig.GetLevelByIndex(info.LevelData.LevelIndex);
    // With a multiplier of 1.2 a star of 30 seconds lasts 36.
    const auto seconds = [&](float time) { return info.TimeLimitMultiplier * time; };
    hudStarTimer->SetTimeOutEnabled(info.CanLoseOnTimer);
    hudStarTimer->Setup({seconds(level.Star1Time), seconds(level.Star2Time), seconds(level.Star3Time)});
}

// ---- from the countdown to the end

void HudPanel::OnShow() {
    ResetUI();
    // OnHide has cancelled the last source, and its token would end the new countdown at once.
    _shown = {};
    hudCountdown->ShowCountdown(3, _model.UI, _shown.Token()).Forget();
}

void HudPanel::ResetUI() {
    hudAirLessonHint->Hide();
    hudStuntFeedback->ResetUI();
    hudFlag->Restart();
    hudBoosterTutorial->Restart();
    hudStarTimer->group->alpha = hudFlag->group->alpha = 1;  // a high stack may have stood before them
    // Read and cleared in one step, so that the next ordinary start is not taken for a revive.
    const bool isRevived = std::exchange(_isRevived, false);
    // The checkpoint is tried for a revive only. If it is restored, the controller has to be given
    // the same number of lost stars that the timer now shows. If there is none to restore, the
    // stars start full.
    if (isRevived && hudStarTimer->RestoreCheckpoint()) RunController().SetExpiredStarCount(hudStarTimer->ExpiredStarCount());
    else hudStarTimer->ResetUI();
    walletIndicators->ShowCollectedCoins(_presenter->CollectedCoins());  // a revive takes those since the last checkpoint
    hudSpeedometer->ResetUI();
    if (isRevived) return;  // it is still the same drive: used boosters stay used
    hudRoute->FillBar(0);
    hudBoosters->SetupBoosters(_model.Boosters.AvailableBoosters, _model.Info.LevelData.LevelIndex);
    // While a booster lesson is due in this level, the column starts out hidden.
    hudBoosters->ShowBoosters(!FindLessonBooster(_model));
}

void HudPanel::OnCountDownStateChanged(CountDownState state) {
    // The countdown pauses and releases the game itself, so the player can do so only when it is
    // over.
    pauseButton->interactable = state == CountDownState::Completed;
    if (state != CountDownState::Completed) return;
    inputPedals->SyncTouchState();
    hudStarTimer->StartDraining();
    if (_model.Info.SoftHelpBonusSeconds > 0) ShowMessage(Texts::Get()("shortcut", _model.Info.SoftHelpBonusSeconds));
    // Raised last, so that listeners find the pedals in step and the stars draining.
    onCountdownCompleted.Raise();
}

void HudPanel::OnUpdate() {
    // The presenter is tested first, since the panel may be updated before it is bound. During a
    // pause or the countdown neither the pedals nor the stars move.
    if (!_presenter || !_presenter->IsGameRunning() || _presenter->IsPaused() || CurrentCountDownState() != CountDownState::Completed) return;
    inputPedals->UpdateInputState();
    hudStarTimer->Tick();
    hudStarTimer->BreakStars(_presenter->StarsLostWithParcels());
    // Called without a parcel, too, or a faded group would never come back.
    for (const auto& group : {hudStarTimer->group, hudFlag->group}) FadeBefore(_presenter->HighestParcel(), *group);
}

Task<> HudPanel::TriggerConfetti() {
    // Stopped before the effects begin, so that no star runs out while the finish is played.
    hudStarTimer->StopDraining();
    return hudEffects->TriggerConfetti(_shown.Token());
}

void HudPanel::OnHide() {
    _shown.Cancel();
    // The token has ended the waits; this removes the seal and the lesson that they may have left
    // on the screen.
    hudCountdown->Cancel();
    hudStarTimer->StopDraining();
}

Task<> HudPanel::PlayHideAnimation(bool instant) {
    // An instant hide does not touch the animator. Otherwise the task lasts until the animation
    // has run through.
    if (instant) co_return;
    animator->Play("HUD Panel Out");
    co_await WaitUntil([this] { return animator->Progress() >= 1; });
}

}  // namespace Larkspur::Presentation::UI
