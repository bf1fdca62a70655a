#pragma once
// All that is seen over the road while the van drives. The panel wires its parts to the run once; each part has one job and a header of
// its own. What the run is like comes with the view model, what happens in it with the presenter's events.
#include "Engine/Animation/Animator.h"
#include "InterfaceAdapter/Run/GameplayPresenter.h"
#include "Presentation/UI/Run/Hud/HUDAirLessonHint.h"
#include "Presentation/UI/Run/Hud/HUDBoosterTutorial.h"
#include "Presentation/UI/Run/Hud/HudBoosters.h"
#include "Presentation/UI/Run/Hud/HudCountdown.h"
#include "Presentation/UI/Run/Hud/HudEffects.h"
#include "Presentation/UI/Run/Hud/HudFlag.h"
#include "Presentation/UI/Run/Hud/HUDInputPedals.h"
#include "Presentation/UI/Run/Hud/HudSpeedometer.h"
#include "Presentation/UI/Run/Hud/HUDStarTimer.h"
#include "Presentation/UI/Run/Hud/HUDStuntFeedback.h"
#include "Presentation/UI/Run/Hud/HUDWalletIndicators.h"

namespace Larkspur::Presentation::UI {

class HudPanel : public Common::Panel {
public:
    Engine::Event<> onPauseClick, onCoinClick, onCountdownCompleted;

    Engine::Ref<Engine::Animator> animator;
    Engine::Ref<Engine::Button> pauseButton;
    Engine::Ref<Engine::Text> levelName;
    Engine::Ref<HudCountdown> hudCountdown;
    Engine::Ref<HudSpeedometer> hudSpeedometer;
    Engine::Ref<HudRoute> hudRoute;
    Engine::Ref<HUDInputPedals> inputPedals;
    Engine::Ref<HudBoosters> hudBoosters;
    Engine::Ref<HUDBoosterTutorial> hudBoosterTutorial;
    Engine::Ref<HudEffects> hudEffects;
    Engine::Ref<HudFlag> hudFlag;
    Engine::Ref<HUDWalletIndicators> walletIndicators;
    Engine::Ref<HUDStarTimer> hudStarTimer;
    Engine::Ref<HUDStuntFeedback> hudStuntFeedback;
    Engine::Ref<HUDAirLessonHint> hudAirLessonHint;
    Engine::Ref<Engine::Rectangle> bannerSafeArea;  // ends above a banner
    DESCRIBE_DERIVED(HudPanel, View, animator, pauseButton, levelName, hudCountdown, hudSpeedometer, hudRoute, inputPedals, hudBoosters, hudBoosterTutorial,
                     hudEffects, hudFlag, walletIndicators, hudStarTimer, hudStuntFeedback, hudAirLessonHint, bannerSafeArea)

    bool InitialShown() const override { return false; }
    /// Once.
    void BindDependency(InterfaceAdapter::GameplayPresenter& presenter);
    /// Whenever something about the run has changed, also in the middle of it: what stays the same goes on undisturbed.
    void BindModel(const InterfaceAdapter::GameplayViewModel& model);

    CountDownState CurrentCountDownState() const { return hudCountdown->State(); }
    /// The van has crossed the line.
    Engine::Task<> TriggerConfetti();
    void FinishPressedBoosters() { hudBoosters->FinishPressedBoosters(); }
    void ShowMessage(std::string text) { hudFlag->ShowFlagLabel(std::move(text)).Forget(); }

    void OnUpdate() override;

protected:
    void OnInitialize() override;
    void OnShow() override;
    void OnHide() override;
    Engine::Task<> PlayHideAnimation(bool instant) override;

private:
    void ResetUI();
    void OnCountDownStateChanged(CountDownState state);

    InterfaceAdapter::GameplayPresenter* _presenter = nullptr;
    InterfaceAdapter::GameplayViewModel _model;
    bool _isRevived = false;  // the van was revived
    float _routeProgress = 0;  // from 0 to 1
    Engine::CancellationSource _shown;        // cancelled when the panel goes
};

}  // namespace Larkspur::Presentation::UI
