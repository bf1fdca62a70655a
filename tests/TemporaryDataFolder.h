#pragma once
// While it lives, the player's data folder is an empty folder of its own, and a place for a test's other files.
#include <cstdlib>
#include <filesystem>
#include <string>

#include "Engine/Assets/Files.h"

namespace Larkspur {

class TemporaryDataFolder {
public:
    TemporaryDataFolder() {
        std::string name = (std::filesystem::temp_directory_path() / "bramble-post-XXXXXX").string();
        if (!mkdtemp(name.data())) throw std::filesystem::filesystem_error("no temporary folder", std::error_code(errno, std::generic_category()));
        path = name;
        setenv("XDG_DATA_HOME", name.c_str(), 1);
    }
    ~TemporaryDataFolder() { std::filesystem::remove_all(path); }
    TemporaryDataFolder(const TemporaryDataFolder&) = delete;

    std::filesystem::path path;
};

}  // namespace Larkspur
