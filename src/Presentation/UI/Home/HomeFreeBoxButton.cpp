/*
 * Shows the free box while it is ready and runs the bound claim at a tap, with _isClaiming keeping
 * claims from overlapping.
 */
#include "Presentation/UI/Home/HomeFreeBoxButton.h"

#include "Engine/Basics/Busy.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Presentation::UI {

void HomeFreeBoxButton::OnCreated() {
    openButton->onClick.Subscribe(*this, [this] { ClaimAsync().Forget(); });
}

void HomeFreeBoxButton::Bind(bool isReady, std::function<Engine::Task<>()> claim) {
    _claim = std::move(claim);
    _isReady = isReady;
    // During a claim the new state is just stored; ClaimAsync applies it at its end, so the box
    // does not vanish under a running claim.
    if (!_isClaiming) Object().SetActive(isReady);
}

Engine::Task<> HomeFreeBoxButton::ClaimAsync() {
    if (!_claim || _isClaiming) co_return;
    const Engine::Busy busy(_isClaiming);
    openButton->interactable = false;
    try {
        co_await _claim();
    } catch (const std::exception& error) {
        // A failed claim is logged and goes on to the lines below, so the button becomes usable
        // again.
        Engine::LogError("[HomeFreeBoxButton] {0}", error);
    }
    openButton->interactable = true;
    Object().SetActive(_isReady);  // still, when the film was left
}

}  // namespace Larkspur::Presentation::UI
