#pragma once
#include <filesystem>

namespace Larkspur::Engine {

/// Keeps the player's folder for one game: a second one would overwrite what the first has earned. The system takes the lock back
/// however the process ends.
class FolderLock {
public:
    /// Waits for nobody: IsTaken tells that another process has it. A folder that cannot be locked at all is left to whoever comes.
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;

    bool IsTaken() const { return _isTaken; }

private:
    int _file;
    bool _isTaken = false;
};

}  // namespace Larkspur::Engine
