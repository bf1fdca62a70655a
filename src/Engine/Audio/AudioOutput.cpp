/*
 * Owns the OpenAL device and context, opens channels and keeps them until they have ended. Open
 * makes room in the group, chooses between a buffer in memory and a stream, and enters the channel
 * in a list. OnFrameStart then drives that list, after a recording has rendered the time that has
 * passed. Without a context Open gives no channel.
 */
#include "Engine/Audio/AudioOutput.h"

#include <al.h>
#include <alc.h>
#include <alext.h>
#include <fcntl.h>
#include <unistd.h>

#include "Engine/Basics/Log.h"

namespace Larkspur::Engine {
namespace {

constexpr double StreamedFrom = 10;  // seconds; shorter sounds stay in memory

/// The sound libraries print a page of their own when there is no device.
class SilentErrors {
public:
    // Standard error is turned away for the whole process, so this should live only briefly; the
    // copy kept here is what the destructor puts back.
    SilentErrors() : _errors(dup(STDERR_FILENO)) {
        const int nowhere = open("/dev/null", O_WRONLY);
        dup2(nowhere, STDERR_FILENO);
        close(nowhere);
    }
    ~SilentErrors() {
        dup2(_errors, STDERR_FILENO);
        close(_errors);
    }
    SilentErrors(const SilentErrors&) = delete;

private:
    int _errors;
};

}  // namespace

AudioOutput::AudioOutput(Target target) : _target(target) {
    if (target == Target::Speakers) OpenSpeakers();
    else OpenRecording();
}

void AudioOutput::OpenSpeakers() {
    {
        const SilentErrors silent;
        _device = alcOpenDevice(nullptr);
        const int wishes[] = {ALC_FREQUENCY, SamplesASecond, ALC_HRTF_SOFT, ALC_FALSE, ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0};
        // A device called "No Output" counts as none: it gets no context.
        const bool isReal = _device && std::string_view(alcGetString(_device, ALC_ALL_DEVICES_SPECIFIER)) != "No Output";
        if (isReal) _context = alcCreateContext(_device, wishes);
    }
    // Standard error is back by now, so a warning written there is not swallowed.
    if (_context) alcMakeContextCurrent(_context);
    else LogWarning("[AudioOutput] There is no sound device: the game plays in silence.");
}

void AudioOutput::OpenRecording() {
    const auto openDevice = reinterpret_cast<LPALCLOOPBACKOPENDEVICESOFT>(alcGetProcAddress(nullptr, "alcLoopbackOpenDeviceSOFT"));
    _device = openDevice(nullptr);
    const int wishes[] = {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT,    ALC_FLOAT_SOFT, ALC_FREQUENCY, SamplesASecond,
                          ALC_HRTF_SOFT,            ALC_FALSE,       ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE,       0};
    _context = alcCreateContext(_device, wishes);
    alcMakeContextCurrent(_context);
    // Recording counts from here, or the first frame would render all the time before it.
    _recordedTime = Time().Real();
}

AudioOutput::~AudioOutput() {
    // OpenAL does not delete a buffer that a source still uses, so the channels are let go before
    // the buffers, and the context goes after both.
    _playing.clear();
    for (const auto& [sound, buffer] : _buffers) alDeleteBuffers(1, &buffer);
    alcMakeContextCurrent(nullptr);
    if (_context) alcDestroyContext(_context);
    if (_device) alcCloseDevice(_device);
}

void AudioOutput::OnFrameStart() {
    if (_target == Target::Recording) Record();
    // GoOn does work as well as answering: it refills streams and completes fades. What remains
    // keeps its order, on which MakeRoomIn relies to find the oldest.
    std::erase_if(_playing, [](const Playing& playing) { return !playing.channel->GoOn(); });
    mixer.Yield(Time().UnscaledFrameTime(), [&](const std::string& group) {
        return std::ranges::any_of(_playing, [&](const Playing& playing) { return playing.group == group && !playing.channel->IsPaused(); });
    });
}

void AudioOutput::Record() {
    static const auto render = reinterpret_cast<LPALCRENDERSAMPLESSOFT>(alcGetProcAddress(nullptr, "alcRenderSamplesSOFT"));
    const auto count = static_cast<int>((Time().Real() - _recordedTime) * SamplesASecond);
    if (count <= 0) return;
    // Moves on by what is rendered, not to the present, so that fractions are not lost: 0.0167
    // seconds are 801.6 samples, of which 801 are rendered now and 0.6 wait for the next frame.
    _recordedTime += static_cast<double>(count) / SamplesASecond;
    const auto before = _recording.size();
    _recording.resize(before + static_cast<std::size_t>(count));
    render(_device, &_recording[before], count);
}

unsigned AudioOutput::BufferOf(const Sound& sound) {
    // A new entry starts as 0, which stands for not loaded yet; later plays of the sound share the
    // buffer.
    auto& buffer = _buffers[&sound];
    if (!buffer) {
        SoundFile file(sound.file);
        const auto samples = file.Read(file.Length());
        alGenBuffers(1, &buffer);
        alBufferData(buffer, AL_FORMAT_STEREO16, samples.data(), static_cast<int>(samples.size() * sizeof(StereoSample)), file.Rate());
    }
    return buffer;
}

std::shared_ptr<Channel> AudioOutput::Open(const Sound& sound, bool isLooping, const Asset<MixerGroup>& group) {
    if (!_context) return nullptr;
    if (!isLooping) MakeRoomIn(group, sound);
    auto channel = sound.seconds >= StreamedFrom ? std::make_shared<Channel>(std::make_unique<SoundFile>(sound.file), isLooping)
                                                 : std::make_shared<Channel>(BufferOf(sound), isLooping);
    _playing.push_back({channel, &sound, isLooping ? "" : group.Name()});
    return channel;
}

/// The oldest of its own kind ends, or a wheel's clicks would take the place of its whirr.
void AudioOutput::MakeRoomIn(const Asset<MixerGroup>& group, const Sound& sound) {
    if (!group || group->atOnce == 0) return;
    const auto isInGroup = [&](const Playing& playing) { return playing.group == group.Name(); };
    if (std::ranges::count_if(_playing, isInGroup) < group->atOnce) return;
    // With atOnce at 3 and three playing, one must go: the oldest of this very sound, or else the
    // oldest in the group.
    auto oldest = std::ranges::find_if(_playing, [&](const Playing& playing) { return isInGroup(playing) && playing.sound == &sound; });
    if (oldest == _playing.end()) oldest = std::ranges::find_if(_playing, isInGroup);
    oldest->channel->Stop();
    // The channel stays in the list while it fades. Without its group it no longer counts, so
    // another sound in the same frame does not pick it again.
    oldest->group.clear();
}

}  // namespace Larkspur::Engine
