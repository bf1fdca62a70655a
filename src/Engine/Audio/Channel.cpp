/*
 * Plays one OpenAL source, either from a whole buffer that somebody else owns or from a file
 * streamed through a queue of small buffers. Pause and Stop only silence the source and note the
 * time. GoOn, called once a frame, completes them, refills the queue, and answers false when the
 * channel is finished.
 */
#include "Engine/Audio/Channel.h"

#include <al.h>
#include <alext.h>

#include <algorithm>

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Engine {
namespace {

constexpr std::size_t SamplesAtOnce = 4096;  // decoded in less than half a millisecond
constexpr int QueueLength = 24;              // two seconds: a slow frame must not silence the music
// At 48000 samples a second, six buffers of 4096 last 0.512 seconds.
constexpr int QueueAtLeast = 6;

int Number(unsigned source, ALenum what) {
    int number = 0;
    alGetSourcei(source, what, &number);
    return number;
}

}  // namespace

Channel::Channel(bool isLooping) : _isLooping(isLooping) {
    alGenSources(1, &_source);
    alSourcei(_source, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcei(_source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
    alSourcei(_source, AL_SOURCE_RESAMPLER_SOFT, alGetInteger(AL_NUM_RESAMPLERS_SOFT) - 1);  // the best: engines play at any pitch
}

Channel::Channel(unsigned buffer, bool isLooping) : Channel(isLooping) {
    alSourcei(_source, AL_BUFFER, static_cast<int>(buffer));
    // Only for whole buffers. A stream loops in Fill, since its buffers must count as played to be
    // used again.
    alSourcei(_source, AL_LOOPING, isLooping);
}

Channel::Channel(std::unique_ptr<SoundFile> file, bool isLooping) : Channel(isLooping) {
    _file = std::move(file);
    _buffers.resize(QueueLength);
    alGenBuffers(QueueLength, _buffers.data());
    _freeBuffers = _buffers;
    // Queues the first six buffers, so that Play has something to start with.
    ReadOn();
}

Channel::~Channel() {
    // The source goes first, for OpenAL keeps buffers that are still queued. A buffer handed in
    // from outside is left to its owner.
    alDeleteSources(1, &_source);
    if (!_buffers.empty()) alDeleteBuffers(QueueLength, _buffers.data());
}

void Channel::SetVolume(float volume) {
    // Once stopping, a late change of volume must not make the sound audible again.
    if (!_isStopping) alSourcef(_source, AL_GAIN, std::max(volume, 0.0f));
}
void Channel::SetPitch(float pitch) { alSourcef(_source, AL_PITCH, std::max(pitch, 0.01f)); }

void Channel::Play() {
    // The gain is still 0 after a pause; the next SetVolume brings the sound back.
    _isPaused = false;
    const int state = Number(_source, AL_SOURCE_STATE);
    if (state == AL_INITIAL || state == AL_PAUSED) alSourcePlay(_source);  // one that still fades, or has ended meanwhile, would begin anew
}

void Channel::Pause() {
    _isPaused = true;
    FadeOut();
}

void Channel::Stop() {
    _isStopping = true;
    FadeOut();
}

void Channel::FadeOut() {
    // The source runs on for a moment, so that the mixer can glide to silence instead of cutting
    // off with a click.
    alSourcef(_source, AL_GAIN, 0);
    _fadeStart = Time().Real();
}

bool Channel::GoOn() {
    constexpr double fadeTime = 0.05;
    const bool hasFaded = Time().Real() > _fadeStart + fadeTime;
    if (_isStopping && hasFaded) return false;
    if (_isPaused && hasFaded) alSourcePause(_source);
    if (_file) ReadOn();
    // Sources that are paused or not yet started are not AL_STOPPED, and so are kept. A stopped
    // stream with buffers queued ran dry; with none, its file has ended.
    if (Number(_source, AL_SOURCE_STATE) != AL_STOPPED) return true;
    if (!_file || Number(_source, AL_BUFFERS_QUEUED) == 0) return false;
    alSourcePlay(_source);  // it has run dry while a frame took long
    return true;
}

/// False at the end of the file.
bool Channel::Fill(unsigned buffer) {
    auto samples = _file->Read(SamplesAtOnce);
    // Fills up from the beginning for a loop without a gap: with 10000 samples, the third buffer
    // takes the last 1808 and the first 2288. An empty file breaks off, or this would never end.
    while (_isLooping && samples.size() < SamplesAtOnce) {
        _file->Rewind();
        const auto more = _file->Read(SamplesAtOnce - samples.size());
        if (more.empty()) break;
        samples.insert(samples.end(), more.begin(), more.end());
    }
    if (samples.empty()) return false;
    alBufferData(buffer, AL_FORMAT_STEREO16, samples.data(), static_cast<int>(samples.size() * sizeof(StereoSample)), _file->Rate());
    alSourceQueueBuffers(_source, 1, &buffer);
    return true;
}

void Channel::ReadOn() {
    for (int played = Number(_source, AL_BUFFERS_PROCESSED); played > 0; --played) {
        unsigned buffer = 0;
        alSourceUnqueueBuffers(_source, 1, &buffer);
        _freeBuffers.push_back(buffer);
    }
    // Adds one buffer a call, which spreads the decoding over the frames, and more only while
    // fewer than six are queued. A buffer leaves the free list only once it is filled, so none is
    // lost at the end of the file.
    do {
        if (_freeBuffers.empty() || !Fill(_freeBuffers.back())) return;
        _freeBuffers.pop_back();
    } while (QueueLength - _freeBuffers.size() < QueueAtLeast);
}

}  // namespace Larkspur::Engine
