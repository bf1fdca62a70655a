/*
 * Runs the landing lesson on the events of the gameplay service. At the start of a run Prepare
 * sets two flags from the save and the design; a high jump then shows the hint and may slow the
 * time, and a landing or the end of the run takes both away. Good landings are counted in the
 * save, and the one that reaches the required number switches the flags off.
 */
#include "Application/Run/AirLessonService.h"

#include "Application/Locators/AppServiceLocator.h"
#include "Application/Outside/AnalyticsService.h"
#include "Application/Run/GameplayService.h"

namespace Larkspur::Application {

using namespace Engine;
using Common::PauseHelper;
using Core::AnalyticsProgressionStatus;
using Shared::GameplayState;

void AirLessonService::OnInitialize() {
    _analyticsService = Services().Get<AnalyticsService>();
    _gameplayService = Services().Get<GameplayService>();
    _userRepository = Repositories().Get<Persistence::UserRepository>();

    _gameplayService->onGameStateChanged.Subscribe(*this, [this](GameplayState state) {
        // A pause leaves the jump as it is, since it goes on afterwards. The other states end it,
        // so that slow motion does not outlast the run.
        if (state == GameplayState::Started) Prepare().Forget();
        else if (state != GameplayState::Paused && state != GameplayState::UnPaused) EndJump();
    });
    // A restart raises no game state, so it needs its own subscription. Prepare does not run
    // again, and the flags stay as they were.
    _gameplayService->onGameRestarted.Subscribe(*this, &AirLessonService::EndJump);
    _gameplayService->onStuntHighAir.Subscribe(*this, [this] {
        if (!_isHintEnabled) return;
        if (_isSlowMotionEnabled) PauseHelper::Instance().StartSlowMotion(GameDesignConfig().CoreLoopConfig.AirLessonTimeScale);
        onHintVisibilityChanged.Raise(true);
    });
    _gameplayService->onStuntLanded.Subscribe(*this, &AirLessonService::JudgeLanding);
}

Task<> AirLessonService::Prepare() {
    const auto& design = GameDesignConfig().CoreLoopConfig;
    // Does nothing without a facade, but GameplayService has one by the time it raises Started.
    _gameplayService->SetHighAirHeight(design.AirLessonMinHeight);
    const int goodLandings = (co_await _userRepository->Load())->Progress.AirLessonGoodLandings;
    _isHintEnabled = goodLandings < design.AirLessonRequiredGoodLandings && !_gameplayService->IsEndlessRun();
    // The hint can outlast the slow motion: past the last lesson level it still shows, at normal
    // speed.
    _isSlowMotionEnabled = _isHintEnabled && _gameplayService->CurrentLevelIndex() <= design.AirLessonLastLevelIndex;
    if (_isHintEnabled && goodLandings == 0) Report(AnalyticsProgressionStatus::Start);
}

void AirLessonService::EndJump() {
    if (PauseHelper::Instance().IsSlowMotionActive()) PauseHelper::Instance().StopSlowMotion();
    onHintVisibilityChanged.Raise(false);
}

void AirLessonService::JudgeLanding(const Shared::StuntLanding& landing) {
    // Comes before the checks, because a crash or a plain landing must also bring back normal
    // time.
    EndJump();
    if (!_isHintEnabled || !landing.IsStunt || landing.IsCrashed) return;
    if (landing.LandingTilt <= GameDesignConfig().CoreLoopConfig.GoodLandingMaxTilt) RegisterGoodLanding().Forget();
}

Task<> AirLessonService::RegisterGoodLanding() {
    const auto user = co_await _userRepository->Load();
    const int goodLandings = ++user->Progress.AirLessonGoodLandings;
    co_await _userRepository->Save(user);
    // The flag is read again after the save: if another landing has completed the lesson
    // meanwhile, Complete is not reported twice.
    if (!_isHintEnabled || goodLandings < GameDesignConfig().CoreLoopConfig.AirLessonRequiredGoodLandings) co_return;
    _isHintEnabled = _isSlowMotionEnabled = false;
    Report(AnalyticsProgressionStatus::Complete);
}

void AirLessonService::Report(AnalyticsProgressionStatus status) { _analyticsService->NewProgressionEventV2(status, "Tutorial_v2", "AirLesson"); }

}  // namespace Larkspur::Application
