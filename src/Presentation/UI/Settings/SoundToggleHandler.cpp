/*
 * Turns a change of either switch into a sound and then an event with the new state, and lets the
 * owner set both switches at once.
 */
#include "Presentation/UI/Settings/SoundToggleHandler.h"

#include "Common/GameAudio/AudioPlayer.h"

namespace Larkspur::Presentation::UI {

using Common::UISoundType;

void SoundToggleHandler::OnCreated() {
    const auto follow = [this](Engine::Switch& which, Engine::Event<bool>& onToggle) {
        // onToggle refers to a member of this handler, so the captured reference stays good after
        // follow has returned.
        which.onChanged.Subscribe(*this, [&onToggle](bool isOn) {
            Common::AudioPlayer::Instance().PlayUISoundEffect(isOn ? UISoundType::GenericPositiveButton : UISoundType::GenericNegativeButton);
            onToggle.Raise(isOn);
        });
    };
    follow(*music, onToggleMusic);
    follow(*sfx, onToggleSfx);
}

void SoundToggleHandler::InitializeData(bool isMusicEnabled, bool isSfxEnabled) {
    music->isOn = isMusicEnabled;
    sfx->isOn = isSfxEnabled;
}

}  // namespace Larkspur::Presentation::UI
