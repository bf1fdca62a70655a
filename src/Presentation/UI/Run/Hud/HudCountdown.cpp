/*
 * Leads from a shown panel to a van that can be driven, as one task: the van settles, the lesson
 * may appear, the digits run, and the game is let go. Each step is awaited in turn, and the state
 * tells listeners how far it has come. The waits for the digits use unscaled time, because the
 * game is paused meanwhile. To stop early, a caller has to cancel the token, which ends the waits,
 * and call Cancel, which clears the screen.
 */
#include "Presentation/UI/Run/Hud/HudCountdown.h"

#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Basics/Busy.h"
#include "InterfaceAdapter/Run/GameplayController.h"
#include "Presentation/UI/Modals/ForceTutorialModal.h"
#include "Presentation/UI/Modals/LoadingModal.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Common::MvvmRepo;
using InterfaceAdapter::GameplayController;

void HudCountdown::SetState(CountDownState state) {
    _state = state;
    onStateChanged.Raise(state);
}

void HudCountdown::OnCreated() { pedals->gasPedal->onPressed.Subscribe(*this, &HudCountdown::HideLesson); }

void HudCountdown::Cancel() {
    audioSource->Stop();
    seal->SetActive(false);
    // Before the change of state, because HideLesson does nothing unless the state is Counting.
    HideLesson();
    SetState(CountDownState::NotStarted);
}

Task<> HudCountdown::ShowCountdown(int number, InterfaceAdapter::UIState options, CancellationToken token) {
    auto& run = *MvvmRepo::GetController<GameplayController>();
    seal->SetActive(false);
    // A press from an earlier drive would otherwise count as the answer to this lesson, and
    // WaitForGas would end at once.
    pedals->ForgetPresses();
    SetState(CountDownState::Counting);
    co_await LetVanSettle(token);
    if (options.ShowHUDTutorial) {  // its hand would point at the loading picture
        co_await WaitUntil([] { return !MvvmRepo::GetModal<LoadingModal>()->Object().IsActive(); }, token);
        // The gas may have been pressed while the loading picture was up; then there is nothing
        // left to teach.
        if (!pedals->HasPressedGas()) ShowLesson(!options.IsCountDownEnabled);
    }
    if (options.IsCountDownEnabled) {
        audioSource->Play();
        for (int digit = number; digit > 0; --digit) {
            // Together with the 0.3 seconds in ShowDigit each digit takes one second, so a count
            // from 3 lasts about three.
            constexpr double restOfSecond = 0.7;
            co_await ShowDigit(std::to_string(digit), token);
            co_await Delay(restOfSecond, Clock::Unscaled, token);
        }
        // Not awaited, so its landing does not hold up the start.
        ShowDigit(Texts::Get()("countdown_go"), token).Forget();
    }
    if (options.ShowHUDTutorial) co_await WaitForGas(token);
    run.UnPauseGame();
    SetState(CountDownState::Completed);
    // The state is Completed by now, so the seal goes away while the van is already being driven.
    if (options.IsCountDownEnabled) co_await FadeOut(token);
}

Task<> HudCountdown::WaitForGas(CancellationToken token) {
    const Busy waiting(_isWaitingForGas);
    co_await WaitUntil([this] { return pedals->HasPressedGas(); }, token);
}

/// The world stands still from here on.
Task<> HudCountdown::LetVanSettle(CancellationToken token) {
    constexpr double longest = 1;  // a course may begin in the air
    auto& run = *MvvmRepo::GetController<GameplayController>();
    run.UnPauseGame();
    // The deadline is worked out once, when the lambda is made, so the wait ends after a second
    // even if the van never touches the ground.
    co_await WaitUntil([&run, until = Time().Unscaled() + longest] { return run.IsVehicleOnGround() || Time().Unscaled() > until; }, token);
    co_await NextFrame(token);
    run.PauseGame();
}

/// On the very first road nothing else counts. Later the hand points at the pedal while the digits run.
void HudCountdown::ShowLesson(bool isAlone) {
    pedals->StandOut();
    if (!isAlone) {
        for (const auto& object : lesson) object->SetActive(true);
        return;
    }
    ForceTutorialModalConfig config;
    config.TargetObject = pedals->gasPedal->Object();
    config.AdditionalObjects = lesson;
    MvvmRepo::GetModal<ForceTutorialModal>()->InternalShow(config);
}

void HudCountdown::HideLesson() {
    if (_state != CountDownState::Counting) return;  // such as a key that is held while the screens are made
    for (const auto& object : lesson) object->SetActive(false);
    // Both ways of showing the lesson are undone here. The question keeps a dialog about some
    // other object open.
    if (auto& dialog = *MvvmRepo::GetModal<ForceTutorialModal>(); dialog.IsTeaching(pedals->gasPedal->Object())) dialog.OnTargetObjectClicked();
}

/// It comes in large and lands.
Task<> HudCountdown::ShowDigit(std::string text, CancellationToken token) {
    countdownText->SetText(std::move(text));
    countdownText->colour.a = 1;
    seal->SetActive(true);
    auto& object = countdownText->Object();
    object.SetLocalScale({2, 2, 1});
    // Halfway, at a share of 0.5, the text is half visible and 1.5 times its size; at 1 it is
    // solid and of normal size.
    Animate(*countdownText, {.seconds = 0.3f, .ease = Ease::CubicOut, .clock = Clock::Unscaled, .token = token}, [this, &object](float share) {
        countdownText->colour.a = share;
        object.SetLocalScale({2 - share, 2 - share, 1});
    });
    co_await Delay(0.3, Clock::Unscaled, token);
}

Task<> HudCountdown::FadeOut(CancellationToken token) {
    constexpr double seconds = 0.6;
    co_await Delay(seconds, Clock::Unscaled, token);
    co_await ScaleTo(*seal, {0, 0, 1}, {.seconds = 0.2f, .ease = Ease::BackIn, .clock = Clock::Unscaled, .token = token});
    seal->SetActive(false);
    // ShowDigit only switches the seal on, so at zero size the next countdown would stay unseen.
    seal->SetLocalScale({1, 1, 1});
}

}  // namespace Larkspur::Presentation::UI
