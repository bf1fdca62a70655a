#pragma once
// Groups of sounds and how loud they are together, authored in assets/audio/mixer.json. A snapshot names levels for some groups:
//
//   Asset<MixerSnapshot> musicMuted = "MusicMuted";
//   musicMuted->TransitionTo(1);                      // in a second of real time, so also while the game is paused
#include <functional>
#include <map>
#include <string>

#include "Engine/Assets/Asset.h"

namespace Larkspur::Engine {

struct MixerGroup {
    std::string within;    // the group around it
    float volume = 1;
    int atOnce = 0;        // how many sounds may be played together; 0: any number
    std::string yieldsTo;  // gets quieter while this group can be heard
    DESCRIBE(MixerGroup, within, volume, atOnce, yieldsTo)
};

struct MixerSnapshot {
    std::map<std::string, float> levels;  // by group
    void TransitionTo(float seconds) const;
};

struct MixerFile {
    std::map<std::string, MixerGroup> groups;
    std::map<std::string, MixerSnapshot> snapshots;
    DESCRIBE(MixerFile, groups, snapshots)

    static const MixerFile& Get();
};

/// The levels at this moment.
class Mixer {
public:
    void TransitionTo(const MixerSnapshot& snapshot, float seconds);
    /// Of a group within all groups around it; 1 for none.
    float VolumeOf(const std::string& group) const;
    /// Once a frame: makes groups yield to others that sound.
    void Yield(float seconds, const std::function<bool(const std::string& group)>& isSounding);

private:
    float LevelOf(const std::string& group) const;

    std::map<std::string, float> _from, _to;  // a group that is missing has the level 1
    double _start = 0, _end = 0;              // real time
    std::map<std::string, float> _yielding;   // the volume that groups have left beside those they yield to
};

template <>
struct AssetKind<MixerGroup> {
    static constexpr const char* Name = "mixer group";
    static bool Exists(const std::string& name) { return MixerFile::Get().groups.contains(name); }
    static std::unique_ptr<MixerGroup> Open(const std::string& name) { return std::make_unique<MixerGroup>(MixerFile::Get().groups.at(name)); }
};

template <>
struct AssetKind<MixerSnapshot> {
    static constexpr const char* Name = "mixer snapshot";
    static bool Exists(const std::string& name) { return MixerFile::Get().snapshots.contains(name); }
    static std::unique_ptr<MixerSnapshot> Open(const std::string& name) { return std::make_unique<MixerSnapshot>(MixerFile::Get().snapshots.at(name)); }
};

}  // namespace Larkspur::Engine
