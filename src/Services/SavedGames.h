#pragma once
// The platform's saved games: texts that follow the player from device to device.
#include <filesystem>
#include <map>
#include <memory>
#include <string>

#include "Engine/Basics/Enum.h"
#include "Engine/Storage/SafeFile.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Services {

DEFINE_ENUM(SavedGameStatus, Success, InternalError, StorageFull)

struct SavedGameBytes {
    SavedGameStatus status = SavedGameStatus::Success;
    std::string bytes;
};

/// Any answer may be late, or never come.
class SavedGames {
public:
    virtual ~SavedGames() = default;
    /// Before the first Read or Commit of a game. One that does not exist yet is made, empty.
    virtual Engine::Task<SavedGameStatus> Open(std::string name) = 0;
    virtual Engine::Task<SavedGameBytes> Read(std::string name) = 0;
    /// Replaces what is stored, and the description that the platform shows of it.
    virtual Engine::Task<SavedGameStatus> Commit(std::string name, std::string description, std::string bytes) = 0;
};

/// Keeps them on this device, one file each.
class FileSavedGames : public SavedGames {
public:
    explicit FileSavedGames(std::filesystem::path folder) : _folder(std::move(folder)) {}
    Engine::Task<SavedGameStatus> Open(std::string name) override;
    Engine::Task<SavedGameBytes> Read(std::string name) override;
    Engine::Task<SavedGameStatus> Commit(std::string name, std::string description, std::string bytes) override;

private:
    Engine::SafeFile& FileOf(const std::string& name);

    std::filesystem::path _folder;
    std::map<std::string, Engine::SafeFile> _files;
};

}  // namespace Larkspur::Services
