/*
 * Shows one label at a time and lets a newer one overrule the older. Each call draws a number from
 * a shared counter and gives up after a wait if the counter has moved on. Restart moves it, too.
 */
#include "Presentation/UI/Run/Hud/HudFlag.h"

#include "Engine/Animation/Animate.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

void HudFlag::Restart() {
    ++_labels;
    flagHud->Object().SetActive(false);
}

Task<> HudFlag::ShowFlagLabel(std::string label) {
    constexpr double secondsToRead = 3;
    constexpr float fade = 0.2f;
    const int number = ++_labels;
    flagLabel->SetText(std::move(label));
    flagHud->alpha = 0;
    flagHud->Object().SetActive(true);
    Animate(*flagHud, flagHud->alpha, 1, {.seconds = fade, .clock = Clock::Unscaled});
    ShakePosition(flagLabel->Object(), {5, 0}, {.seconds = 0.6f, .clock = Clock::Unscaled});
    co_await Delay(secondsToRead, Clock::Unscaled);
    // If a second label comes after one second, the first wakes at three, finds 2 instead of its
    // own 1, and leaves the banner to the other.
    if (number != _labels) co_return;
    co_await Animate(*flagHud, flagHud->alpha, 0, {.seconds = fade, .clock = Clock::Unscaled});
    if (number == _labels) flagHud->Object().SetActive(false);
}

}  // namespace Larkspur::Presentation::UI
