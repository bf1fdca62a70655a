/*
 * Keeps a voice for each sound on its way, with its own remaining time and perhaps a channel.
 * Play, PlayOnce and PlayOneOf all lead to Start. Follow is the clock: it runs at the end of the
 * frame and before a voice is added or the pause changes, so that time is charged under the state
 * in which it passed.
 */
#include "Engine/Audio/AudioSource.h"

#include <utility>

#include "Engine/Audio/AudioOutput.h"
#include "Engine/Basics/Log.h"
#include "Engine/Math/Random.h"

namespace Larkspur::Engine {

void AudioSource::OnEnabled() {
    if (playWhenEnabled) Play();
}

void AudioSource::Play() {
    // Only the clip's voice ends; sounds played once go on.
    std::erase_if(_voices, [](const Voice& voice) {
        if (voice.isClip && voice.channel) voice.channel->Stop();
        return voice.isClip;
    });
    Start(clip, 1, true);
}

void AudioSource::PlayOnce(const Asset<Sound>& sound, float soundVolume) { Start(sound, soundVolume, false); }

void AudioSource::PlayOneOf(const std::vector<Asset<Sound>>& sounds, float soundVolume) {
    if (!sounds.empty()) PlayOnce(sounds[static_cast<std::size_t>(Randomness().Integer(static_cast<int>(sounds.size())))], soundVolume);
}

void AudioSource::Start(const Asset<Sound>& sound, float soundVolume, bool isClip) {
    if (!sound || !IsRunning()) return;
    // A new sound ends the pause for all voices. Follow then brings the clock up to now, or the
    // new voice would be charged for time before it began.
    Resume();
    Follow();
    auto& voice = _voices.emplace_back(Voice{0, soundVolume, isClip, isClip && loop});
    try {
        voice.secondsLeft = sound->seconds;
        if (auto* output = MainLoop::Current().Find<AudioOutput>()) voice.channel = output->Open(*sound, voice.isLooping, group);
    } catch (const DataError& error) {  // a damaged file costs its sound, and not what was to be done with it
        LogError("[AudioSource] {0}", error);
    }
    // Without a channel the voice stays in the list and is timed in silence.
    if (!voice.channel) return;
    Apply(voice);
    voice.channel->Play();
}

void AudioSource::Stop() {
    for (const auto& voice : _voices) {
        if (voice.channel) voice.channel->Stop();
    }
    _voices.clear();
    _isPaused = false;
}

void AudioSource::Pause() {
    if (_isPaused) return;
    // Before the flag is set, so that the time up to now still counts.
    Follow();
    _isPaused = true;
    for (const auto& voice : _voices) {
        if (voice.channel) voice.channel->Pause();
    }
}

void AudioSource::Resume() {
    if (!_isPaused) return;
    // While the flag is still set: the clock moves on and the pause costs the voices nothing.
    Follow();
    _isPaused = false;
    for (const auto& voice : _voices) {
        if (voice.channel) voice.channel->Play();
    }
}

void AudioSource::Follow() {
    const double passed = Time().Real() - std::exchange(_time, Time().Real());
    if (_isPaused || _voices.empty()) return;
    // At pitch 2, half a second of real time uses up one second of the sound.
    for (auto& voice : _voices) voice.secondsLeft -= passed * pitch;
    std::erase_if(_voices, [](const Voice& voice) { return !voice.isLooping && voice.secondsLeft <= 0; });  // the speakers finish them
    for (const auto& voice : _voices) Apply(voice);
}

void AudioSource::Apply(const Voice& voice) const {
    if (!voice.channel) return;
    const auto* output = MainLoop::Current().Find<AudioOutput>();
    voice.channel->SetVolume(volume * voice.volume * output->mixer.VolumeOf(group.Name()));
    voice.channel->SetPitch(pitch);
}

}  // namespace Larkspur::Engine
