#pragma once
#include "Common/GameAudio/SoundTypes.h"
#include "Engine/Assets/Sound.h"

namespace Larkspur::Common {

template <class TType>
struct SoundMapping {
    TType Type{};
    Engine::Asset<Engine::Sound> Clip;
    DESCRIBE(SoundMapping, Type, Clip)
};

struct MusicMapping : SoundMapping<MusicType> {
    float Volume = 1;  // of pieces that are alone, against those that an engine plays along with
    DESCRIBE_DERIVED(MusicMapping, SoundMapping<MusicType>, Volume)
};

/// assets/audio/sounds.json: which sound is heard for which name.
struct SoundDatabase {
    std::vector<MusicMapping> musicMappings;
    std::vector<SoundMapping<UISoundType>> uiSoundMappings;
    std::vector<SoundMapping<GamePlaySoundType>> gamePlaySoundMappings;
    std::vector<SoundMapping<TutorialSoundType>> tutorialSoundMappings;
    std::vector<SoundMapping<HeroSoundType>> heroSoundMappings;
    DESCRIBE(SoundDatabase, musicMappings, uiSoundMappings, gamePlaySoundMappings, tutorialSoundMappings, heroSoundMappings)

    /// None, and a warning, for a name without a sound.
    Engine::Asset<Engine::Sound> GetClip(MusicType type) const;
    Engine::Asset<Engine::Sound> GetClip(UISoundType type) const;
    Engine::Asset<Engine::Sound> GetClip(GamePlaySoundType type) const;
    Engine::Asset<Engine::Sound> GetClip(TutorialSoundType type) const;
    Engine::Asset<Engine::Sound> GetClip(HeroSoundType type) const;

    float GetVolume(MusicType type) const;

    static const SoundDatabase& Get();
};

}  // namespace Larkspur::Common
