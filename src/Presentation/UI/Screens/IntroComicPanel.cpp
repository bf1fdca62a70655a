/*
 * Holds the show task open until the comic has ended or been skipped and loading is completed. The
 * skip button appears only with CompleteLoading, so a skip never leaves the player waiting.
 */
#include "Presentation/UI/Screens/IntroComicPanel.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

void IntroComicPanel::OnInitialize() {
    skipButton->onClick.Subscribe(*this, [this] { _isSkipped = true; });
    skipButton->Object().SetActive(false);
}

void IntroComicPanel::CompleteLoading() {
    _isLoadingCompleted = true;
    skipButton->Object().SetActive(true);
}

Task<> IntroComicPanel::PlayShowAnimation(bool instant) {
    if (instant) co_return;
    co_await WaitUntil([this] { return player->Progress() >= 1 || _isSkipped; });
    if (_isLoadingCompleted) co_return;
    // Raised only when the comic ends before loading does.
    onWaitingForLoading.Raise();
    co_await WaitUntil([this] { return _isLoadingCompleted; });
}

}  // namespace Larkspur::Presentation::UI
