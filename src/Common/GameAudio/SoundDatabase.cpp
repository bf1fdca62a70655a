/*
 * Looks up clips and music volumes by sound name in lists read from a JSON file. The overloads of
 * GetClip differ only in the list they search, which the enum type selects.
 */
#include "Common/GameAudio/SoundDatabase.h"

#include "Engine/Assets/Files.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Common {

using namespace Engine;

namespace {

template <class TMapping, class TType>
Asset<Sound> FindClip(const std::vector<TMapping>& mappings, TType type) {
    const auto found = std::ranges::find(mappings, type, &TMapping::Type);
    // The search is linear and the first entry wins if a type is listed twice.
    if (found != mappings.end()) return found->Clip;
    LogWarning("No AudioClip found for {0}: {1}", EnumTypeName<TType>(), type);
    return {};
}

}  // namespace

Asset<Sound> SoundDatabase::GetClip(MusicType type) const { return FindClip(musicMappings, type); }
Asset<Sound> SoundDatabase::GetClip(UISoundType type) const { return FindClip(uiSoundMappings, type); }
Asset<Sound> SoundDatabase::GetClip(GamePlaySoundType type) const { return FindClip(gamePlaySoundMappings, type); }
Asset<Sound> SoundDatabase::GetClip(TutorialSoundType type) const { return FindClip(tutorialSoundMappings, type); }
Asset<Sound> SoundDatabase::GetClip(HeroSoundType type) const { return FindClip(heroSoundMappings, type); }

float SoundDatabase::GetVolume(MusicType type) const {
    const auto found = std::ranges::find(musicMappings, type, &MusicMapping::Type);
    // A missing piece gets full volume without a warning; GetClip is the one that reports it.
    return found == musicMappings.end() ? 1 : found->Volume;
}

const SoundDatabase& SoundDatabase::Get() {
    // Read once, at the first call, and shared from then on; later changes to the file are not
    // seen.
    static const auto database = ReadAuthored<SoundDatabase>(ReadAuthoredFile("audio/sounds.json"), "assets/audio/sounds.json");
    return database;
}

}  // namespace Larkspur::Common
