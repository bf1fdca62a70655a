/*
 * Decodes an OGG file with vorbisfile into 16-bit stereo samples, going on from where the last
 * Read or Rewind left it. The constructor opens the file and accepts only what Read can turn into
 * two channels.
 */
#include "Engine/Audio/SoundFile.h"

#include <vorbis/vorbisfile.h>

#include <algorithm>

#include "Engine/Data/Value.h"

namespace Larkspur::Engine {

SoundFile::SoundFile(const std::filesystem::path& path) : _file(std::make_unique<OggVorbis_File>()) {
    if (ov_fopen(path.c_str(), _file.get()) != 0) throw DataError(path.string(), "", "is missing or no OGG sound");
    const auto* info = ov_info(_file.get(), -1);
    _rate = static_cast<int>(info->rate);
    _channels = info->channels;
    _length = static_cast<std::size_t>(std::max<ogg_int64_t>(ov_pcm_total(_file.get(), -1), 0));
    if (_channels > 2 || _length == 0) {
        // The destructor does not run when the constructor throws, so the decoder is cleared here.
        ov_clear(_file.get());
        throw DataError(path.string(), "", "needs one or two channels with sound in them");
    }
}

SoundFile::~SoundFile() { ov_clear(_file.get()); }

void SoundFile::Rewind() { ov_pcm_seek(_file.get(), 0); }

std::vector<StereoSample> SoundFile::Read(std::size_t count) {
    std::vector<StereoSample> samples;
    samples.reserve(count);
    while (samples.size() < count) {
        float** channels = nullptr;
        const long read = ov_read_float(_file.get(), &channels, static_cast<int>(count - samples.size()), nullptr);
        if (read == OV_HOLE) continue;
        // Zero is the end of the file; an error other than a hole also ends the reading, and what
        // was decoded so far is returned.
        if (read <= 0) break;
        // A full 1.0 becomes 32768, one more than 16 bits hold, so the value is clamped before the
        // cast.
        const auto sample = [](float value) { return static_cast<std::int16_t>(std::clamp(value * 32768, -32768.0f, 32767.0f)); };
        for (long index = 0; index < read; ++index) samples.push_back({sample(channels[0][index]), sample(channels[_channels - 1][index])});
    }
    return samples;
}

}  // namespace Larkspur::Engine
