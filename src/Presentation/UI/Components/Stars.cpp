/*
 * Switches stars on and off by swapping their sprite, and lights a row of them in order with
 * optional confetti, pop and sound. The row's delays and the pop run on the unscaled clock, so a
 * changed game speed does not affect them.
 */
#include "Presentation/UI/Components/Stars.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Engine/Animation/Animate.h"

namespace Larkspur::Presentation::UI {

void StarDisplay::TurnOn(bool isConfetti) {
    Show(starOn, isConfetti);
    if (!isConfetti) return;
    auto& star = starImage->Object();
    // The size is read before the star shrinks to a fifth, because it is the target that the
    // animation grows back to.
    const auto size = star.LocalScale();
    star.SetLocalScale(size * 0.2f);
    Engine::ScaleTo(star, size, {.seconds = 0.35f, .ease = Engine::Ease::BackOut, .overshoot = 4, .clock = Engine::Clock::Unscaled});
}

void StarDisplay::Show(const Engine::Asset<Engine::Sprite>& star, bool isConfetti) {
    if (confetti) confetti->SetActive(isConfetti);
    starImage->sprite = star;
}

Engine::Task<> StarHandler::TurnOnStars(int starCount, float delay, bool isConfetti) {
    if (delay > 0) co_await Engine::Delay(delay, Engine::Clock::Unscaled);
    // Negative counts become 0 before the cast, which would otherwise wrap them to a huge number;
    // more stars than displays are cut to the row's length.
    const auto count = std::min<std::size_t>(static_cast<std::size_t>(std::max(starCount, 0)), starDisplays.size());
    for (std::size_t index = 0; index < count; ++index) {
        starDisplays[index]->TurnOn(isConfetti);
        // The last argument rises with the index: 1, 1.2, 1.4 for the first three stars.
        if (isConfetti) Common::AudioPlayer::Instance().PlayUISoundEffect(Common::UISoundType::StarPop, 1 + 0.2f * static_cast<float>(index));
        if (delay > 0) co_await Engine::Delay(delay, Engine::Clock::Unscaled);
    }
}

void StarHandler::TurnOffStars() {
    for (const auto& display : starDisplays) display->TurnOff();
}

}  // namespace Larkspur::Presentation::UI
