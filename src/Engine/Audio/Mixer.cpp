/*
 * Reads the authored groups and snapshots once, then works out a group's loudness from its own
 * volume, a timed fade between levels and a factor for yielding. ReadMixerFile refuses unknown
 * groups and endless nesting, and VolumeOf relies on this when it looks up names and climbs
 * outwards. TransitionTo sets what LevelOf blends, while Yield moves its own factors and asks
 * VolumeOf whether the other group can be heard.
 */
#include "Engine/Audio/Mixer.h"

#include "Engine/Assets/Files.h"
#include "Engine/Audio/AudioOutput.h"

namespace Larkspur::Engine {

void ReadValue(DataReader& reader, const Value& value, MixerSnapshot& out) { ReadValue(reader, value, out.levels); }

namespace {

constexpr const char* MixerPath = "audio/mixer.json";

void CheckGroup(const MixerFile& file, const std::string& name, const std::string& place) {
    if (!file.groups.contains(name)) throw DataError(std::string("assets/") + MixerPath, place, "there is no group \"" + name + "\"");
}

MixerFile ReadMixerFile() {
    auto file = ReadAuthored<MixerFile>(ReadAuthoredFile(MixerPath), std::string("assets/") + MixerPath);
    for (const auto& [name, group] : file.groups) {
        if (!group.yieldsTo.empty()) CheckGroup(file, group.yieldsTo, "groups." + name + ".yieldsTo");
        std::size_t depth = 0;
        // Climbing from one of three groups takes at most two steps unless it runs in a circle, so
        // a count beyond the number of groups proves a loop. The name is checked before at() looks
        // it up.
        for (const auto* around = &group; !around->within.empty(); around = &file.groups.at(around->within)) {
            CheckGroup(file, around->within, "groups." + name + ".within");
            if (++depth > file.groups.size()) throw DataError(std::string("assets/") + MixerPath, "groups." + name + ".within", "the group lies within itself");
        }
    }
    for (const auto& [name, snapshot] : file.snapshots) {
        for (const auto& [group, level] : snapshot.levels) CheckGroup(file, group, "snapshots." + name);
    }
    return file;
}

}  // namespace

const MixerFile& MixerFile::Get() {
    static const MixerFile file = ReadMixerFile();
    return file;
}

void MixerSnapshot::TransitionTo(float seconds) const {
    if (auto* output = MainLoop::Current().Find<AudioOutput>()) output->mixer.TransitionTo(*this, seconds);
}

void Mixer::TransitionTo(const MixerSnapshot& snapshot, float seconds) {
    std::map<std::string, float> from;
    // The levels of this moment are taken before any field changes, since LevelOf reads those
    // fields; a fade cut short goes on from where it stood.
    for (const auto& [name, group] : MixerFile::Get().groups) from[name] = LevelOf(name);
    _from = std::move(from);
    _to = snapshot.levels;
    _start = Time().Real();
    _end = _start + seconds;
}

float Mixer::LevelOf(const std::string& group) const {
    const auto in = [&](const std::map<std::string, float>& levels) {
        const auto found = levels.find(group);
        return found == levels.end() ? 1 : found->second;
    };
    const double now = Time().Real();
    // After a transition of zero seconds _end equals _start, so the target holds at once and
    // nothing is divided by zero.
    return now >= _end ? in(_to) : Lerp(in(_from), in(_to), static_cast<float>((now - _start) / (_end - _start)));
}

float Mixer::VolumeOf(const std::string& group) const {
    if (group.empty()) return 1;
    const auto& authored = MixerFile::Get().groups.at(group);
    const auto yielding = _yielding.find(group);
    return authored.volume * LevelOf(group) * (yielding == _yielding.end() ? 1 : yielding->second) * VolumeOf(authored.within);
}

void Mixer::Yield(float seconds, const std::function<bool(const std::string& group)>& isSounding) {
    constexpr float least = 0.7f, timeToYield = 0.2f;
    // A frame of 0.02 seconds allows a step of 0.03, so the way from 1 to 0.7 takes 0.2 seconds.
    const float step = (1 - least) * seconds / timeToYield;
    for (const auto& [name, group] : MixerFile::Get().groups) {
        if (group.yieldsTo.empty()) continue;
        const float wish = isSounding(group.yieldsTo) && VolumeOf(group.yieldsTo) > 0 ? least : 1;
        auto& volume = _yielding.try_emplace(name, 1.0f).first->second;
        volume += std::clamp(wish - volume, -step, step);
    }
}

}  // namespace Larkspur::Engine
