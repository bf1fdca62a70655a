#pragma once
// Plays sounds. One at a time is its clip, which may loop; any number are played once on top of it.
//
// Volume, pitch and group may change at any time, and everything that the source plays follows at the end of the frame.
// Sound runs on real time: pausing the game does not stop it. Switching the source off does, for good.
#include "Engine/Assets/Sound.h"
#include "Engine/Audio/Mixer.h"
#include "Engine/Scenes/Component.h"

namespace Larkspur::Engine {

class Channel;

class AudioSource : public Component {
public:
    Asset<Sound> clip;
    bool loop = false;               // from the next Play on
    bool playWhenEnabled = false;
    float volume = 1;
    float pitch = 1;                 // 2 is twice as fast and an octave higher
    Asset<MixerGroup> group;
    DESCRIBE(AudioSource, clip, loop, playWhenEnabled, volume, pitch, group)

    /// The clip, from its beginning.
    void Play();
    /// Another sound, on top of what plays.
    void PlayOnce(const Asset<Sound>& sound, float soundVolume = 1);
    /// The same with any of these; with none there is nothing to hear.
    void PlayOneOf(const std::vector<Asset<Sound>>& sounds, float soundVolume = 1);
    /// Everything, also what is played once.
    void Stop();
    void Pause();
    void Resume();
    /// Anything; false while it pauses.
    bool IsPlaying() const { return !_isPaused && !_voices.empty(); }

    void OnEnabled() override;
    void OnLateUpdate() override { Follow(); }
    void OnDisabled() override { Stop(); }

private:
    /// One sound on its way. It keeps its own time, so that it ends where nothing can be heard, too.
    struct Voice {
        double secondsLeft;
        float volume;
        bool isClip, isLooping;
        std::shared_ptr<Channel> channel;  // none without a sound device
    };
    void Start(const Asset<Sound>& sound, float soundVolume, bool isClip);
    /// Takes over the time that has passed, and volume and pitch.
    void Follow();
    void Apply(const Voice& voice) const;

    std::vector<Voice> _voices;
    bool _isPaused = false;
    double _time = 0;  // real time up to which the voices have come
};

}  // namespace Larkspur::Engine
