#pragma once
#include "Engine/Interface/Button.h"

namespace Larkspur::Presentation::UI {

/// The switches for music and sound effects, which can be heard.
class SoundToggleHandler : public Engine::Component {
public:
    Engine::Event<bool> onToggleMusic, onToggleSfx;  // by the player: the new state

    Engine::Ref<Engine::Switch> music, sfx;
    DESCRIBE(SoundToggleHandler, music, sfx)

    /// Without a sound, and without telling anybody.
    void InitializeData(bool isMusicEnabled, bool isSfxEnabled);
    void MusicToggle() { music->Toggle(); }
    void SfxToggle() { sfx->Toggle(); }

    void OnCreated() override;
};

}  // namespace Larkspur::Presentation::UI
