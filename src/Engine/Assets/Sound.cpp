/*
 * Describes a sound by its path and its length in seconds, without keeping samples.
 */
#include "Engine/Assets/Sound.h"

#include "Engine/Assets/Files.h"
#include "Engine/Audio/SoundFile.h"

namespace Larkspur::Engine {
namespace {

std::filesystem::path PathOf(const std::string& name) { return AssetFolder() / "audio" / (name + ".ogg"); }

}  // namespace

bool AssetKind<Sound>::Exists(const std::string& name) { return std::filesystem::exists(PathOf(name)); }

std::unique_ptr<Sound> AssetKind<Sound>::Open(const std::string& name) {
    const SoundFile file(PathOf(name));
    // The division is done in double to keep the fraction: 72000 samples at 48000 a second are 1.5
    // seconds.
    return std::make_unique<Sound>(PathOf(name), static_cast<double>(file.Length()) / file.Rate());
}

}  // namespace Larkspur::Engine
