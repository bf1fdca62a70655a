/*
 * Decides what follows a lost run. HandleGameOverAsync tries a revive first, then ends a
 * challenge, restarts an early level or offers the retry panel, in that order. Before acting, each
 * path waits on StaysLostFor and does nothing more if it yields false. ShowReviveAsync picks the
 * kind of offer from the configured stages, and HandleFallback handles those without a panel.
 */
#include "Presentation/UI/Run/GameplayOutcomeFlow.h"

#include "InterfaceAdapter/Run/GameplayController.h"
#include "InterfaceAdapter/Run/LevelController.h"
#include "Presentation/UI/Run/GameplayCommands.h"
#include "Presentation/UI/Run/ReviveCommands.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Common::MvvmRepo;
using Core::FallbackAction;

Task<> GameplayOutcomeFlow::HandleGameOverAsync() {
    constexpr int lastLevelThatStartsAgain = 2;
    if (CanPlayerRevive()) {
        co_await ShowReviveAsync();
    } else if (Screen.GetModel().Info.GameMode == Core::GameMode::Challenge) {
        // A challenge has no retry: once revives are used up, the loss is booked directly.
        if (co_await StaysLostFor(_secondsToSeeIt)) co_await Screen.Commands().LoseGame(false);
    } else if (Screen.LevelIndex() <= lastLevelThatStartsAgain) {
        co_await StartAgain();
    } else if (co_await HasSeenLoss()) {
        co_await Screen.Commands().ShowSaveBoosterOrRetryPanel();
    }
}

Task<bool> GameplayOutcomeFlow::HasSeenLoss() {
    // Begun before the HUD hides, so that hiding need not add to the wait.
    auto lostFor = StaysLostFor(_secondsToSeeIt);
    co_await Screen.hudPanel->Hide();
    if (Screen.Presenter().LoseReason() == Core::LoseReason::OutOfTime) lostFor = StaysLostFor(0);  // or he would roll through the finish
    if (!co_await lostFor) co_return false;
    MvvmRepo::GetController<GameplayController>()->PauseGame();
    co_return true;
}

bool GameplayOutcomeFlow::CanPlayerRevive() const {
    // With MaxRevives 2, counts 0 and 1 still allow an offer and 2 does not. The count rises when
    // an offer is made, whether or not it is accepted.
    return Screen.IsReachedRespawnPoint && Screen.NumberOfShowRevives < Screen.GetModel().Info.ReviveConfigData.MaxRevives;
}

/// On the first levels without a question. The banner says what went wrong.
Task<> GameplayOutcomeFlow::StartAgain() {
    constexpr double secondsToSeeIt = 2;
    const auto lostFor = StaysLostFor(secondsToSeeIt);
    const auto booking = MvvmRepo::GetController<LevelController>()->FinishLostRun(Screen.LevelIndex());
    // The lambda turns a task with a result into a plain one for Succeeds. It takes the task as a
    // parameter because a coroutine's parameters live in its frame, while captures would die with
    // the temporary lambda. The result is read only after success; the restart below goes ahead
    // either way.
    if (co_await Succeeds("finish lost run", [](Task<ViewLoseRun> run) -> Task<> { co_await run; }(booking))) {
        Screen.hudPanel->ShowMessage(RetryPanel::GetReasonText(booking.GetResult().Reason));
    }
    if (co_await lostFor) co_await Screen.Commands().RestartGame();
}

Task<> GameplayOutcomeFlow::ShowReviveAsync() {
    if (!co_await HasSeenLoss()) co_return;
    Screen.PlayRandomGameOverSounds();
    Screen.hudPanel->FinishPressedBoosters();

    // Raised before the search, so the first offer looks for ReviveNumber 1.
    const int offer = ++Screen.NumberOfShowRevives;
    const auto& stages = Screen.GetModel().Info.ReviveConfigData.Stages;
    const auto stage = std::ranges::find(stages, offer, &Core::ReviveStageConfig::ReviveNumber);
    if (stage == stages.end()) {
        // With stages 1 and 2, a third offer finds none and takes the fallback of stage 2. If the
        // previous number is missing too, the run is lost.
        const auto before = std::ranges::find(stages, offer - 1, &Core::ReviveStageConfig::ReviveNumber);
        co_await HandleFallback(before == stages.end() ? FallbackAction::Lose : before->Fallback);
    } else if (stage->PanelType == Core::RevivePanelType::None) {
        co_await HandleFallback(stage->Fallback);
    } else if (stage->PanelType == Core::RevivePanelType::Coin) {
        co_await Screen.Revives().ShowCoinOffer(stage->CoinCost);
    } else {
        co_await Screen.reviveAdPanel->Show();
    }
}

Task<> GameplayOutcomeFlow::HandleFallback(FallbackAction fallback) {
    return fallback == FallbackAction::SaveBoosterOrRetry ? Screen.Commands().ShowSaveBoosterOrRetryPanel() : Screen.Commands().LoseGame(false);
}

}  // namespace Larkspur::Presentation::UI
