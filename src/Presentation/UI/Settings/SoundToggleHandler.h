#pragma once
#include "Engine/Animation/Animate.h"
#include "Engine/Interface/Button.h"

namespace Larkspur::Presentation::UI {

/// The switches for music and sound effects. Their knobs slide, and their tracks change colour.
class SoundToggleHandler : public Engine::Component {
public:
    struct SoundSwitch {
        Engine::Ref<Engine::Button> button;
        Engine::Ref<Engine::Image> knob, track;
        DESCRIBE(SoundSwitch, button, knob, track)

        bool isOn = true;
        Engine::Animation movement;
    };

    Engine::Event<bool> onToggleMusic, onToggleSfx;  // the new state

    SoundSwitch music, sfx;
    Engine::Asset<Engine::Sprite> onKnob, offKnob;
    Engine::Colour onColor, offColor;  // of the track
    float moveDistance = 34;           // of the knob from the middle
    DESCRIBE(SoundToggleHandler, music, sfx, onKnob, offKnob, onColor, offColor, moveDistance)

    /// A switch that shows something else moves as if it had been tapped, and tells.
    void InitializeData(bool isMusicEnabled, bool isSfxEnabled);
    void MusicToggle() { Toggle(music, onToggleMusic); }
    void SfxToggle() { Toggle(sfx, onToggleSfx); }

    void OnCreated() override;

private:
    void Toggle(SoundSwitch& which, Engine::Event<bool>& onToggle);
};

}  // namespace Larkspur::Presentation::UI
