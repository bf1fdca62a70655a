/*
 * Creates the folder and holds an exclusive flock on a file in it until destruction.
 */
#include "Engine/Storage/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

namespace Larkspur::Engine {

FolderLock::FolderLock(const std::filesystem::path& folder) {
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    _file = open((folder / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0666);
    // Only EWOULDBLOCK means another holder; after other errors IsTaken stays false.
    _isTaken = _file >= 0 && flock(_file, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

FolderLock::~FolderLock() {
    if (_file >= 0) close(_file);
}

}  // namespace Larkspur::Engine
