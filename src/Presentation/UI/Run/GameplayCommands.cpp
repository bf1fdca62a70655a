/*
 * Carries a run to its end: a win, a loss, a restart, or a question that may turn into a loss. The
 * public commands wrap their real work in Succeeds and fall back to LeaveForHome when it fails.
 * Every path books the result with the level controller and stops or restarts the road through the
 * gameplay controller, and something covers the picture before the road goes. LoseGame and
 * RestartGame share _isLeaving, so one cannot begin while the other is under way.
 */
#include "Presentation/UI/Run/GameplayCommands.h"

#include "Common/MVVMBase/Router.h"
#include "Engine/Basics/Busy.h"
#include "InterfaceAdapter/Run/GameplayController.h"
#include "InterfaceAdapter/Run/LevelController.h"
#include "InterfaceAdapter/Run/TutorialController.h"
#include "Presentation/UI/Challenge/EndlessLeaderboardScreen.h"
#include "Presentation/UI/Challenge/EndlessTutorialModal.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Run/DeliveryScreen.h"
#include "Presentation/UI/Run/ExitGamePlayModal.h"
#include "Presentation/UI/Run/GameplayFlow.h"
#include "Presentation/UI/Shop/ShopScreen.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Common::MvvmRepo;
using Core::GameMode;

namespace {

constexpr double secondsUnderCover = 0.5;  // the loading picture comes, and is seen

}  // namespace

// ---- a win

Task<> GameplayCommands::WinGame() {
    // Called before ShowWin, so the confetti does not hold up the booking; ShowWin awaits it
    // before the screen changes.
    const auto booking = MvvmRepo::GetController<LevelController>()->FinishLevel(Screen.LevelIndex(), true, false);
    if (!co_await Succeeds("handle win game", ShowWin(booking))) co_await Screen.LeaveForHome();
}

Task<> GameplayCommands::ShowWin(Task<> booking) {
    // Read once at the start, so that both later branches agree even if the model changes during
    // the awaits.
    const bool hasOutro = Screen.GetModel().UI.IsShowOutroPanel;
    co_await Screen.hudPanel->TriggerConfetti();
    co_await booking;
    co_await Screen.hudPanel->Hide(true);
    if (hasOutro) co_await ShowOutro();
    Screen.GetRouter().ChangeState<DeliveryScreen>();
    // With an outro the road was already stopped behind it. Otherwise it is stopped behind the
    // delivery screen without holding up the result, and the task is kept for RoadIsGone, which a
    // later start can await.
    if (!hasOutro) _stopping = StopBehind(MvvmRepo::GetScreen<DeliveryScreen>());
}

/// A road that went before its cover has come would leave the picture black.
Task<> GameplayCommands::StopBehind(Ref<Common::View> cover) {
    constexpr double secondsToCover = 0.3;
    co_await WaitUntil([cover] { return cover->CanBeTouched(); });
    co_await Delay(secondsToCover, Clock::Unscaled);
    co_await Succeeds("stop game", MvvmRepo::GetController<GameplayController>()->StopGame());
}

Task<> GameplayCommands::ShowOutro() {
    auto& lessons = *MvvmRepo::GetController<TutorialController>();
    lessons.InformComic2PopupShow();
    const auto outro = Screen.outroPanel->Show();
    // The outro's own task is still pending here: its panel serves as the cover while the road is
    // stopped, and is awaited to its end afterwards.
    co_await StopBehind(Screen.outroPanel);
    co_await outro;
    lessons.InformComic2PopupOk();
    // The loading picture must be up before the outro panel hides, since the road behind it is
    // gone by now.
    MvvmRepo::GetModal<LoadingModal>()->InternalShow({});
    co_await Delay(secondsUnderCover, Clock::Unscaled);
    co_await Screen.outroPanel->Hide(true);
}

// ---- a loss

Task<> GameplayCommands::LoseGame(bool quitFromPausePanel) {
    if (_isLeaving) co_return;
    // Holds the flag until the coroutine ends, on failure too, so that a second tap or a late call
    // returns at the check above.
    const Busy busy(_isLeaving);
    if (!co_await Succeeds("lose game", BookLossAndLeave(quitFromPausePanel))) co_await Screen.LeaveForHome();
}

Task<> GameplayCommands::BookLossAndLeave(bool quitFromPausePanel) {
    MvvmRepo::GetModal<LoadingModal>()->InternalShow({});
    co_await Delay(secondsUnderCover, Clock::Unscaled);
    co_await Screen.hudPanel->Hide(true);
    // The loss is booked while the run still exists, and only then is the game stopped.
    co_await MvvmRepo::GetController<LevelController>()->FinishLevel(Screen.LevelIndex(), false, quitFromPausePanel);
    co_await MvvmRepo::GetController<GameplayController>()->StopGame();
    if (Screen.GetModel().Info.GameMode == GameMode::Challenge) Screen.GetRouter().ChangeState<EndlessLeaderboardScreen>();
    else Screen.GetRouter().ChangeState<HomeScreen>();
}

// ---- once more

Task<> GameplayCommands::RestartGame() {
    if (_isLeaving) co_return;
    const Busy busy(_isLeaving);
    if (!co_await Succeeds("restart", BookQuitAndRestart())) co_await Screen.LeaveForHome();
}

Task<> GameplayCommands::BookQuitAndRestart() {
    co_await MvvmRepo::GetController<LevelController>()->RestartLevel(Screen.LevelIndex());
    co_await MvvmRepo::GetController<GameplayController>()->RestartGame();
    Screen.Reset();
    // Not awaited, so the restart counts as finished, and _isLeaving is released, without waiting
    // for the intro and its panels.
    Screen.Flow().RunIntroAsync().Forget();
}

// ---- panels and questions

/// The panel that saves boosters has nothing to show as long as nobody keeps a list of those that the run has used.
Task<> GameplayCommands::ShowSaveBoosterOrRetryPanel() {
    const std::vector<Shared::BoosterType> boostersUsedThisRun;
    if (!boostersUsedThisRun.empty() && Screen.GetModel().Info.GameMode != GameMode::Challenge) {
        Screen.savePowerUpPanel->UpdatePanel(boostersUsedThisRun);
        return Screen.savePowerUpPanel->Show();
    }
    return Screen.retryPanel->Show();
}

Task<> GameplayCommands::ShowEndlessTutorial() {
    const auto& info = Screen.GetModel().Info;
    if (!info.IsFirstTimePlayChallenge || info.GameMode != GameMode::Challenge) co_return;
    co_await MvvmRepo::GetModal<EndlessTutorialModal>()->InternalShow({});
}

Task<> GameplayCommands::AskToLeaveForShop() {
    // Shared by this coroutine and the modal's callback, which may be kept longer than this frame.
    // It stays false if the question is closed without confirming, and then the run resumes.
    const auto isConfirmed = std::make_shared<bool>(false);
    MvvmRepo::GetController<GameplayController>()->PauseGame();
    TwoButtonModalConfig question;
    question.OnConfirm = [isConfirmed] { *isConfirmed = true; };
    co_await MvvmRepo::GetModal<ExitGamePlayModal>()->InternalShow(question);
    if (!*isConfirmed) {
        co_await Screen.Flow().ResumeAsync();
        co_return;
    }
    co_await LoseGame(false);
    // Must follow LoseGame, which itself changes to home or the leaderboard; in the other order
    // the shop would be replaced.
    Screen.GetRouter().ChangeState<ShopScreen>(ShopScreenConfig{Core::ProductCategory::Coins});
}

}  // namespace Larkspur::Presentation::UI
