#pragma once
#include <filesystem>

namespace Larkspur::Engine {

/// Makes way for a new file of this name: what is there is kept as "log-before.txt", in place of an older one.
inline void SetAside(const std::filesystem::path& file) {
    std::error_code ignored;
    std::filesystem::rename(file, file.parent_path() / (file.stem().string() + "-before" + file.extension().string()), ignored);
}

}  // namespace Larkspur::Engine
