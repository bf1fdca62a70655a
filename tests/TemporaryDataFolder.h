#pragma once
// While it lives, the player's data folder is an empty folder of its own, and a place for a test's other files.
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <string>
#include <thread>

#include "Engine/Assets/Files.h"
#include "Engine/Storage/SafeFile.h"

namespace Larkspur {

class TemporaryDataFolder {
public:
    TemporaryDataFolder() {
        std::string name = (std::filesystem::temp_directory_path() / "bramble-post-XXXXXX").string();
        if (!mkdtemp(name.data())) throw std::filesystem::filesystem_error("no temporary folder", std::error_code(errno, std::generic_category()));
        path = name;
        setenv("XDG_DATA_HOME", name.c_str(), 1);
    }
    /// What is still to be written comes first, or it would find no folder.
    ~TemporaryDataFolder() {
        Engine::SafeFile::FlushAll();
        std::error_code error;
        for (int attempt = 0; attempt < 1000 && std::filesystem::exists(path, error); ++attempt) {
            std::filesystem::remove_all(path, error);
            if (error) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    TemporaryDataFolder(const TemporaryDataFolder&) = delete;

    std::filesystem::path path;
};

}  // namespace Larkspur
