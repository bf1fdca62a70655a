#pragma once
// One sound that comes out of the speakers. Long ones are decoded while they play.
#include <memory>
#include <string>
#include <vector>

#include "Engine/Assets/Sound.h"
#include "Engine/Audio/SoundFile.h"

namespace Larkspur::Engine {

class Channel {
public:
    /// A sound that lies in memory, as this OpenAL buffer.
    Channel(unsigned buffer, bool isLooping);
    /// One that is read from its file.
    Channel(std::unique_ptr<SoundFile> file, bool isLooping);
    ~Channel();
    Channel(const Channel&) = delete;

    void SetVolume(float volume);
    void SetPitch(float pitch);
    void Play();
    // Both fade out within a few hundredths of a second, so that nothing cracks: neither now nor when it goes on.
    void Pause();
    void Stop();
    bool IsPaused() const { return _isPaused; }

    /// Once a frame: reads on. False when it has nothing more to say.
    bool GoOn();

private:
    explicit Channel(bool isLooping);
    bool Fill(unsigned buffer);
    void ReadOn();
    void FadeOut();

    unsigned _source = 0;
    bool _isLooping, _isPaused = false, _isStopping = false;
    double _fadeStart = 0;  // real time

    std::unique_ptr<SoundFile> _file;  // of a long one
    std::vector<unsigned> _buffers, _freeBuffers;
};

}  // namespace Larkspur::Engine
