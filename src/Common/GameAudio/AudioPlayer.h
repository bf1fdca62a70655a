#pragma once
// The one place that plays the game's music, its effects without a place in the world, and the hero's voice. Made at first use from the
// template "audio-player"; it survives every change of scenes.
#include "Common/GameAudio/SoundDatabase.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Common {

class AudioPlayer : public Engine::Component {
public:
    static AudioPlayer& Instance();

    Engine::Ref<Engine::AudioSource> musicAudioSource, phraseAudioSource, sfxAudioSource, heroAudioSource;
    bool useFade = true;
    float fadeTime = 1;  // of each half of a change of music; also while the game stands still
    DESCRIBE(AudioPlayer, musicAudioSource, phraseAudioSource, sfxAudioSource, heroAudioSource, useFade, fadeTime)

    // ---- music: one piece at a time, the last one asked for
    void PlayMusic(MusicType type);
    void PlayIntroMusic() { PlayMusic(MusicType::Intro); }
    void PlayGamePlayMusic() { PlayMusic(MusicType::GameplayNormal); }
    void PlayAchievementMusic() { PlayMusic(MusicType::GameplayDark); }
    void StopMusic();
    /// A few bars for a win or a loss take the place of the music. What follows goes on where they interrupted it, if it is the same piece;
    /// whoever asks for music earlier cuts them short.
    void PlayPhrase(const Engine::Asset<Engine::Sound>& phrase, MusicType next);
    /// What plays now, for whoever wants to go back to it.
    std::optional<MusicType> Music() const { return _music; }

    // ---- effects share one source and its pitch
    void PlayUISoundEffect(UISoundType type, float pitch = 1) { PlayEffect(SoundDatabase::Get().GetClip(type), pitch); }
    void PlayGamePlaySoundEffect(GamePlaySoundType type, float pitch = 1) { PlayEffect(SoundDatabase::Get().GetClip(type), pitch); }
    void PlayTutorialSoundEffect(TutorialSoundType type, float pitch = 1) { PlayEffect(SoundDatabase::Get().GetClip(type), pitch); }
    float GetUISoundSourcePitchValue() const { return sfxAudioSource->pitch; }
    void SetUISoundSourcePitchValue(float pitch) { sfxAudioSource->pitch = pitch; }

    void PlayHeroSoundEffect(HeroSoundType type);

    void SetMusicMuted(bool isMuted);
    void SetSfxMuted(bool isMuted);

private:
    void PlayEffect(const Engine::Asset<Engine::Sound>& clip, float pitch);
    void StartMusic(const Engine::Asset<Engine::Sound>& clip);
    Engine::Task<> CrossFade(Engine::Asset<Engine::Sound> clip);
    Engine::Task<> FadeIn();
    Engine::Task<> GoOnAfterPhrase(MusicType next);
    void ApplyMuteState() const;

    Engine::Asset<Engine::Sound> _requestedMusic;  // what plays, or will when the fade is over; none during a phrase
    std::optional<MusicType> _music;               // the same
    float _musicVolume = 1;
    int _fade = 0;                                 // numbers the fades: only the last one goes on
    bool _isMusicMuted = false, _isSfxMuted = false;
};

}  // namespace Larkspur::Common
