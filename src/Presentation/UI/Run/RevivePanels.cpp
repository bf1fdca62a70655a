/*
 * Counts down a revive offer and lets it be answered once. Accepting, closing and running out of
 * time all claim _isAnswered first, so the earliest wins and the rest do nothing. Accepting waits
 * for the panel to hide before Revive runs, while declining tells its listener first and hides
 * afterwards.
 */
#include "Presentation/UI/Run/RevivePanels.h"

#include <utility>

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

namespace {

constexpr float secondsToDecide = 6;  // shown as 5 down to 0

}  // namespace

void RevivePanel::OnInitialize() {
    reviveButton->onClick.Subscribe(*this, [this] { Accept().Forget(); });
    closeButton->onClick.Subscribe(*this, [this] { Decline(false); });
    MainLoop::Current().onFocusChanged.Subscribe(*this, [this](bool hasFocus) { _isPlayerAway = !hasFocus; });
}

void RevivePanel::OnShow() {
    _secondsLeft = secondsToDecide;
    // Starts as true, so no countdown runs before the first showing.
    _isAnswered = false;
}

/// The time of the game stands still meanwhile. So does this one while the player looks at another window.
void RevivePanel::OnUpdate() {
    if (_isAnswered) return;
    if (!_isPlayerAway) _secondsLeft -= Time().UnscaledFrameTime();
    // 5.2 seconds left show 5, and 0.4 show 0; the ring stands at half with 3 left.
    timerText->SetText(Format("{0}", static_cast<int>(std::max(0.0f, std::ceil(_secondsLeft) - 1))));
    timerRing->fill = std::max(0.0f, _secondsLeft / secondsToDecide);
    if (_secondsLeft <= 0) Decline(true);
}

Task<> RevivePanel::Accept() {
    if (std::exchange(_isAnswered, true)) co_return;
    co_await Hide();
    Revive();
}

void RevivePanel::Decline(bool isTimeout) {
    if (std::exchange(_isAnswered, true)) return;
    OnCloseClicked(isTimeout);
    Hide().Forget();
}

void ReviveCoinPanel::UpdatePanel(int revivePrice) {
    _priceAmount = revivePrice;
    priceText->SetText(Format("x {0}", revivePrice));
}

}  // namespace Larkspur::Presentation::UI
