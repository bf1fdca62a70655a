/*
 * Looks for the asset and baked folders upwards from the running program, whatever the working
 * directory is, and keeps each answer until the process ends. The player's folder comes from the
 * environment and is worked out at each call. ReadAuthoredFile joins the steps for authored data:
 * folder, whole text, parsed JSON.
 */
#include "Engine/Assets/Files.h"

#include <cstdlib>
#include <fstream>

namespace Larkspur::Engine {
namespace {

std::filesystem::path FindFolder(const char* name) {
    const auto program = std::filesystem::canonical("/proc/self/exe");
    // A program in /opt/game/bin has its own folder searched, then /opt/game, /opt and /. The root
    // is its own parent, which ends the climb.
    for (auto folder = program.parent_path();; folder = folder.parent_path()) {
        if (std::filesystem::is_directory(folder / name)) return folder / name;
        if (folder == folder.parent_path()) break;
    }
    throw DataError(name, "", std::string("there is no such folder beside ") + program.string() + " or above it");
}

}  // namespace

const std::filesystem::path& AssetFolder() {
    static const auto folder = FindFolder("assets");
    return folder;
}

const std::filesystem::path& BakedFolder() {
    static const auto folder = FindFolder("baked");
    return folder;
}

std::filesystem::path DataFolder() {
    const auto folderIn = [](const char* variable) {
        const char* value = std::getenv(variable);
        return std::filesystem::path(value ? value : "");
    };
    auto folder = folderIn("XDG_DATA_HOME");
    // An unset variable gives an empty path, which is not absolute, so it falls back just as a
    // relative one does.
    if (!folder.is_absolute()) folder = folderIn("HOME") / ".local/share";
    if (!folder.is_absolute()) throw DataError("HOME", "", "names no folder, so there is no place for the player's files");
    return folder / "bramble-post";
}

std::string ReadFile(const std::filesystem::path& path) {
    // Opened at its end, so that tellg gives the size.
    std::ifstream file(path, std::ios::binary | std::ios::ate);
    if (!file) throw DataError(path.string(), "", "cannot be read");
    std::string text(static_cast<std::size_t>(file.tellg()), '\0');
    file.seekg(0).read(text.data(), static_cast<std::streamsize>(text.size()));
    if (!file) throw DataError(path.string(), "", "cannot be read to its end");
    return text;
}

Value ReadAuthoredFile(const std::string& path) {
    return ParseJson(ReadFile(AssetFolder() / path), "assets/" + path);
}

}  // namespace Larkspur::Engine
