/*
 * Plays the finish in two strands on unscaled time: the fanfare with a banner from 0.25 to 2.75
 * seconds, and a voice at 0.6 seconds. Both wait on the same token.
 */
#include "Presentation/UI/Run/Hud/HudEffects.h"

#include "Engine/Scenes/SceneObject.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

Task<> HudEffects::TriggerConfetti(CancellationToken token) {
    constexpr double secondsToBanner = 0.25, secondsOfBanner = 2.5;
    audioSource->PlayOnce(gameplayCrossLine);
    // Not awaited, or the banner would come only after the voice had begun.
    PlayConfettiBrambleSound(token).Forget();
    co_await Delay(secondsToBanner, Clock::Unscaled, token);
    deliveredSuccess->SetActive(true);
    co_await Delay(secondsOfBanner, Clock::Unscaled, token);
    deliveredSuccess->SetActive(false);
}

Task<> HudEffects::PlayConfettiBrambleSound(CancellationToken token) {
    constexpr double secondsToThink = 0.6;
    co_await Delay(secondsToThink, Clock::Unscaled, token);
    audioSource->PlayOneOf(brambleCrossLineAudios);
}

}  // namespace Larkspur::Presentation::UI
