#include "Presentation/UI/Settings/SoundToggleHandler.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

void SoundToggleHandler::OnCreated() {
    music.button->onClick.Subscribe(*this, &SoundToggleHandler::MusicToggle);
    sfx.button->onClick.Subscribe(*this, &SoundToggleHandler::SfxToggle);
}

void SoundToggleHandler::InitializeData(bool isMusicEnabled, bool isSfxEnabled) {
    if (isMusicEnabled != music.isOn) MusicToggle();
    if (isSfxEnabled != sfx.isOn) SfxToggle();
}

void SoundToggleHandler::Toggle(SoundSwitch& which, Event<bool>& onToggle) {
    constexpr float moveDuration = 0.1f;
    which.isOn = !which.isOn;
    which.movement.Stop();  // a second tap turns the knob round on its way
    auto& knob = Rectangle::Of(which.knob->Object());
    const float from = knob.AnchoredPosition().x, to = which.isOn ? moveDistance : -moveDistance;
    const Colour before = which.track->colour, after = which.isOn ? onColor : offColor;
    which.movement = Animate(*this, {.seconds = moveDuration, .ease = Ease::SineInOut, .clock = Clock::Unscaled}, [=, this, &which, &knob](float share) {
        const float x = Lerp(from, to, share);
        knob.SetAnchoredPosition({x, knob.AnchoredPosition().y});
        which.knob->sprite = x > 0 ? onKnob : offKnob;
        which.track->colour = Lerp(before, after, share);
    });
    onToggle.Raise(which.isOn);
}

}  // namespace Larkspur::Presentation::UI
