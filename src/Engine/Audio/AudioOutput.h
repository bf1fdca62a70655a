#pragma once
// The speakers. Without a sound device it says so once, and the game plays on in silence: sources keep their own time.
// A recording takes the place of the speakers and runs with the frames, however fast they come.
#include <memory>
#include <unordered_map>
#include <utility>
#include <vector>

#include "Engine/Audio/Channel.h"
#include "Engine/Audio/Mixer.h"
#include "Engine/Scenes/MainLoop.h"

struct ALCdevice_struct;
struct ALCcontext_struct;

namespace Larkspur::Engine {

class AudioOutput : public LoopSystem {
public:
    enum class Target { Speakers, Recording };
    explicit AudioOutput(Target target = Target::Speakers);
    ~AudioOutput() override;

    static constexpr int SamplesASecond = 48000;
    /// What would have been heard since the last call: left and right, 1 is the loudest that a device can play.
    std::vector<Vector2> TakeRecording() { return std::exchange(_recording, {}); }

    Mixer mixer;

    void OnFrameStart() override;

    // ---- for AudioSource
    /// Not yet playing. None without a device.
    std::shared_ptr<Channel> Open(const Sound& sound, bool isLooping, const Asset<MixerGroup>& group);

private:
    struct Playing {
        std::shared_ptr<Channel> channel;
        const Sound* sound;
        std::string group;  // none for a loop: those do not count
    };
    void OpenSpeakers();
    void OpenRecording();
    unsigned BufferOf(const Sound& sound);
    void MakeRoomIn(const Asset<MixerGroup>& group, const Sound& sound);
    void Record();

    ALCdevice_struct* _device = nullptr;
    ALCcontext_struct* _context = nullptr;
    std::unordered_map<const Sound*, unsigned> _buffers;
    std::vector<Playing> _playing;  // the oldest first

    Target _target;
    std::vector<Vector2> _recording;
    double _recordedTime = 0;
};

}  // namespace Larkspur::Engine
