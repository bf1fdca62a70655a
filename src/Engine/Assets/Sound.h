#pragma once
// A sound file, called by its path below assets/audio without the ending.
#include <filesystem>

#include "Engine/Assets/Asset.h"

namespace Larkspur::Engine {

struct Sound {
    std::filesystem::path file;
    double seconds = 0;
};

template <>
struct AssetKind<Sound> {
    static constexpr const char* Name = "sound";
    static bool Exists(const std::string& name);
    static std::unique_ptr<Sound> Open(const std::string& name);
};

}  // namespace Larkspur::Engine
