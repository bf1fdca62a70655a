#pragma once
#include "Engine/Audio/AudioSource.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Presentation::UI {

/// The finish: a fanfare, confetti, and what Mr Bramble thinks of it.
class HudEffects : public Engine::Component {
public:
    Engine::Ref<Engine::AudioSource> audioSource;
    std::vector<Engine::Asset<Engine::Sound>> brambleCrossLineAudios;
    Engine::Asset<Engine::Sound> gameplayCrossLine;
    Engine::Ref<Engine::SceneObject> deliveredSuccess;  // the banner
    DESCRIBE(HudEffects, audioSource, brambleCrossLineAudios, gameplayCrossLine, deliveredSuccess)

    /// Runs in real seconds, until the token says that the panel has gone.
    Engine::Task<> TriggerConfetti(Engine::CancellationToken token);

private:
    Engine::Task<> PlayConfettiBrambleSound(Engine::CancellationToken token);
};

}  // namespace Larkspur::Presentation::UI
