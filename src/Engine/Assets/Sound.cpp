#include "Engine/Assets/Sound.h"

#include "Engine/Assets/Files.h"

namespace Larkspur::Engine {
namespace {

std::filesystem::path SoundFile(const std::string& name) { return AssetFolder() / "audio" / (name + ".ogg"); }

}  // namespace

bool AssetKind<Sound>::Exists(const std::string& name) { return std::filesystem::exists(SoundFile(name)); }

std::unique_ptr<Sound> AssetKind<Sound>::Open(const std::string& name) {
    if (!Exists(name)) throw DataError(SoundFile(name).string(), "", "cannot be read");
    return std::make_unique<Sound>(SoundFile(name));
}

}  // namespace Larkspur::Engine
