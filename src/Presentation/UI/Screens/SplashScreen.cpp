#include "Presentation/UI/Screens/SplashScreen.h"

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

void SplashScreen::OnUpdate() {
    const float share = Engine::Clamp01(progressVelocity * Engine::Time().UnscaledFrameTime());
    _currentProgress += (_targetProgress - _currentProgress) * share;
    progressBar->fill = _currentProgress;
    const auto& track = progressBar->Box();
    progressMark->SetAnchoredPosition({track.OffsetMin().x + track.Size().x * _currentProgress, progressMark->AnchoredPosition().y});
}

}  // namespace Larkspur::Presentation::UI
