#pragma once
// A sound file that is decoded piece by piece.
#include <array>
#include <cstdint>
#include <filesystem>
#include <memory>
#include <vector>

struct OggVorbis_File;

namespace Larkspur::Engine {

/// Left and right. Files with one channel give both the same, so that they are as loud as those with two.
using StereoSample = std::array<std::int16_t, 2>;

class SoundFile {
public:
    /// Throws DataError when the file is missing or damaged.
    explicit SoundFile(const std::filesystem::path& path);
    ~SoundFile();

    /// Samples a second.
    int Rate() const { return _rate; }
    std::size_t Length() const { return _length; }

    /// The next samples, fewer at the end. What is damaged is skipped.
    std::vector<StereoSample> Read(std::size_t count);
    void Rewind();

private:
    std::unique_ptr<OggVorbis_File> _file;
    int _rate = 0, _channels = 0;
    std::size_t _length = 0;
};

}  // namespace Larkspur::Engine
