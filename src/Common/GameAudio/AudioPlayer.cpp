/*
 * Plays music, phrases and effects on separate sources and moves from one piece of music to the
 * next. Fades and the wait after a phrase are coroutines that nobody holds on to; they remember
 * the value of _fade and give up once it has changed. Whatever takes over the music must therefore
 * raise _fade.
 */
#include "Common/GameAudio/AudioPlayer.h"

#include "Engine/Scenes/MainLoop.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::Common {

using namespace Engine;

namespace {

constexpr float silence = 0.0001f;

}  // namespace

AudioPlayer& AudioPlayer::Instance() {
    static Ref<AudioPlayer> instance;
    if (!instance) {
        auto& object = Instantiate(*Asset<Template>("audio-player"));
        object.MoveToScene(MainLoop::Current().scenes.Permanent());
        instance = object.GetComponent<AudioPlayer>();
    }
    return *instance;
}

void AudioPlayer::PlayMusic(MusicType type) {
    const auto clip = SoundDatabase::Get().GetClip(type);
    if (!clip || clip == _requestedMusic) return;
    // A phrase clears the request but leaves the paused clip in the source, so finding the same
    // clip there means it can be resumed.
    const bool wasInterrupted = !_requestedMusic && clip == musicAudioSource->clip;
    phraseAudioSource->Stop();
    _requestedMusic = clip;
    _music = type;
    _musicVolume = SoundDatabase::Get().GetVolume(type);
    if (wasInterrupted) {
        musicAudioSource->Resume();
        FadeIn().Forget();
    } else if (useFade) {
        CrossFade(clip).Forget();
    } else {
        // The other two branches raise the number inside their fades; here it must be done by hand
        // to end older fades and waits.
        ++_fade;
        StartMusic(clip);
    }
}

void AudioPlayer::StopMusic() {
    ++_fade;
    _requestedMusic = {};
    _music = {};
    phraseAudioSource->Stop();
    musicAudioSource->Stop();
    // Without a clip the next PlayMusic cannot mistake the stopped piece for an interrupted one.
    musicAudioSource->clip = {};
    musicAudioSource->volume = _musicVolume;
}

void AudioPlayer::PlayPhrase(const Asset<Sound>& phrase, MusicType next) {
    ++_fade;
    _requestedMusic = {};
    _music = next;
    musicAudioSource->Pause();
    phraseAudioSource->clip = phrase;
    phraseAudioSource->Play();
    GoOnAfterPhrase(next).Forget();
}

Task<> AudioPlayer::GoOnAfterPhrase(MusicType next) {
    const int fade = _fade;
    co_await WaitUntil([this] { return !phraseAudioSource->IsPlaying(); });
    // Stopping the phrase early also ends the wait, and the changed number then keeps this from
    // overriding the newer request.
    if (fade == _fade) PlayMusic(next);
}

void AudioPlayer::StartMusic(const Asset<Sound>& clip) {
    musicAudioSource->Stop();
    musicAudioSource->clip = clip;
    musicAudioSource->volume = _musicVolume;
    musicAudioSource->Play();
}

// Takes the clip by value because the caller's own is gone before the fade ends.
Task<> AudioPlayer::CrossFade(Asset<Sound> clip) {
    const int fade = ++_fade;
    // Starts from the actual volume, so a change in the middle of a fade makes no jump.
    const float from = musicAudioSource->volume;
    for (float time = 0; time < fadeTime && musicAudioSource->IsPlaying(); time += Time().UnscaledFrameTime()) {
        musicAudioSource->volume = std::max(Lerp(from, 0.0f, time / fadeTime), silence);
        co_await NextFrame();
        if (fade != _fade) co_return;
    }
    StartMusic(clip);
    co_await FadeIn();
}

Task<> AudioPlayer::FadeIn() {
    const int fade = ++_fade;
    for (float time = 0; time < fadeTime; time += Time().UnscaledFrameTime()) {
        musicAudioSource->volume = Lerp(silence, _musicVolume, time / fadeTime);
        co_await NextFrame();
        if (fade != _fade) co_return;
    }
    // The loop ends short of the full volume. With a fadeTime of 0 it is skipped, and so is the
    // division.
    musicAudioSource->volume = _musicVolume;
}

void AudioPlayer::PlayEffect(const Asset<Sound>& clip, float pitch) {
    if (!clip) return;
    sfxAudioSource->pitch = pitch;
    sfxAudioSource->PlayOnce(clip);
}

void AudioPlayer::PlayHeroSoundEffect(HeroSoundType type) {
    if (const auto clip = SoundDatabase::Get().GetClip(type)) heroAudioSource->PlayOnce(clip);
}

void AudioPlayer::SetMusicMuted(bool isMuted) {
    _isMusicMuted = isMuted;
    ApplyMuteState();
}

void AudioPlayer::SetSfxMuted(bool isMuted) {
    _isSfxMuted = isMuted;
    ApplyMuteState();
}

void AudioPlayer::ApplyMuteState() const {
    // Both flags must be tested first, or muting both would select "MusicMuted".
    const char* snapshot = _isMusicMuted && _isSfxMuted ? "AllMuted" : _isMusicMuted ? "MusicMuted" : _isSfxMuted ? "SfxMuted" : "Normal";
    Asset<MixerSnapshot>(snapshot)->TransitionTo(musicAudioSource->clip ? 1 : 0);  // what was saved counts before the first note
}

}  // namespace Larkspur::Common
