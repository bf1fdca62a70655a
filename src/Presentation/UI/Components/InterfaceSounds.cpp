/*
 * Ties interface sounds to events: a button's tap and a view's toggle. Both look for their partner
 * on the same object when they are created, and read the sound type only when it is played.
 */
#include "Presentation/UI/Components/InterfaceSounds.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Common/MVVMBase/View.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Presentation::UI {

void ButtonAudio::OnCreated() {
    auto* button = Object().GetComponent<Engine::Button>();
    if (!button) return Engine::LogWarning("[ButtonAudio] \"{0}\" is no button", Object().Name());
    button->onClick.Subscribe(*this, [this] { Common::AudioPlayer::Instance().PlayUISoundEffect(uiSoundType); });
}

void ViewAudioPlayer::OnCreated() {
    auto* view = Object().GetComponent<Common::View>();
    // Stays quiet here; OnStart gives the warning.
    if (!view) return;
    view->onToggle.Subscribe(*this, [this](Common::View& toggled) {
        // The toggle alone does not tell the direction, so IsShown keeps a view that goes away
        // silent.
        if (shouldPlay && toggled.IsShown()) Common::AudioPlayer::Instance().PlayUISoundEffect(uiSoundType);
    });
}

/// Not before: templates that others build on have none yet.
void ViewAudioPlayer::OnStart() {
    if (!Object().GetComponent<Common::View>()) Engine::LogWarning("[ViewAudioPlayer] \"{0}\" has no view", Object().Name());
}

}  // namespace Larkspur::Presentation::UI
