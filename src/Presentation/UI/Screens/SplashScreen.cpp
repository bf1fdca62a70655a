/*
 * Eases the progress bar towards its target, reports start-up errors and can play a comic over the
 * loading. PlayIntroComic hides the bar and brings it back only if the comic ends first.
 */
#include "Presentation/UI/Screens/SplashScreen.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Presentation::UI {

void SplashErrorPanel::OnInitialize() {
    quitButton->onClick.Subscribe(*this, [this] { onQuitClick.Raise(); });
}

void SplashErrorPanel::OnShow() {
    titleLabel->SetText(Data.Title);
    bodyLabel->SetText(Data.Body);
}

void SplashScreen::Initialize(bool isShown) {
    Screen::Initialize(isShown);
    for (auto* panel : Panels()) panel->Initialize(panel->InitialShown());
}

Engine::Task<> SplashScreen::PlayIntroComic(Engine::Task<> loading) {
    progressContainer->SetActive(false);
    introComicPanel->onWaitingForLoading.Subscribe(*this, [this] { progressContainer->SetActive(true); });
    Common::AudioPlayer::Instance().PlayIntroMusic();
    // The comic is started before loading is awaited, so both run side by side.
    const auto comic = introComicPanel->Show();
    co_await loading;
    // Has to precede awaiting the comic, whose show task waits for this call.
    introComicPanel->CompleteLoading();
    co_await comic;
}

void SplashScreen::OnUpdate() {
    // A frame of 0.1 seconds covers 7% of the missing way at the default velocity. The clamp keeps
    // a very long frame from overshooting the target.
    const float share = Engine::Clamp01(progressVelocity * Engine::Time().UnscaledFrameTime());
    _currentProgress += (_targetProgress - _currentProgress) * share;
    progressBar->fill = _currentProgress;
    // Follows the right end of the filled part and keeps its own height.
    progressMark->SetAnchoredPosition({progressBar->Box().OffsetMin().x + progressBar->FilledArea().width, progressMark->AnchoredPosition().y});
}

}  // namespace Larkspur::Presentation::UI
