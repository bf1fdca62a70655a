/*
 * Finds the desktop's picture folder and copies pictures into it under numbered names. Add asks
 * Find again on each call, so a changed desktop setting counts from the next picture on; nothing
 * is kept in between.
 */
#include "Services/PictureAlbum.h"

#include <cstdlib>
#include <fstream>
#include <string>

namespace Larkspur::Services {

using std::filesystem::path;

namespace {

// An unset variable gives an empty path. That is not absolute, so Find treats it like a relative
// one and falls back.
path FolderIn(const char* variable) {
    const char* value = std::getenv(variable);
    return value ? value : "";
}

}  // namespace

path PicturesFolder::Find() {
    const std::string entry = "XDG_PICTURES_DIR=\"", home = "$HOME";  // XDG_PICTURES_DIR="$HOME/Pictures"
    auto settings = FolderIn("XDG_CONFIG_HOME");
    if (!settings.is_absolute()) settings = FolderIn("HOME") / ".config";
    std::ifstream list(settings / "user-dirs.dirs");
    for (std::string line; std::getline(list, line);) {
        const auto end = line.rfind('"');
        // A line that stops after its opening quote has its last quote at 17, below the 18 letters
        // of entry. Without this test the length below would wrap around.
        if (!line.starts_with(entry) || end < entry.size()) continue;
        auto folder = line.substr(entry.size(), end - entry.size());
        if (folder.starts_with(home)) folder.replace(0, home.size(), FolderIn("HOME").string());
        if (path(folder).is_absolute()) return folder;
    }
    return FolderIn("HOME") / "Pictures";
}

path PicturesFolder::Add(const path& picture) {
    const auto folder = Find();
    std::filesystem::create_directories(folder);
    const auto name = [&](int number) { return folder / ("Bramble Post " + std::to_string(number) + picture.extension().string()); };
    // Counting starts at 1 each time, so holes are filled: with 1 and 3 taken, the copy becomes 2.
    int number = 1;
    while (std::filesystem::exists(name(number))) ++number;
    const auto copy = name(number);
    try {
        std::filesystem::copy_file(picture, copy);
    } catch (...) {
        std::error_code ignored;
        std::filesystem::remove(copy, ignored);  // half a picture is of no use
        throw;
    }
    return copy;
}

}  // namespace Larkspur::Services
