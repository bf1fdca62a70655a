#pragma once
// Where the game's files are, and how they are read.
#include <filesystem>
#include <string>

#include "Engine/Data/Value.h"

namespace Larkspur::Engine {

/// The folder of authored files: the first "assets" beside the program or in a folder above it.
const std::filesystem::path& AssetFolder();
/// What the baker made of them: "baked" beside the program or above it.
const std::filesystem::path& BakedFolder();

/// Where the player's own files are: $XDG_DATA_HOME/bramble-post, by default ~/.local/share/bramble-post. It may not exist yet.
std::filesystem::path DataFolder();

/// The whole file; throws DataError when it cannot be read.
std::string ReadFile(const std::filesystem::path& path);
/// An authored JSON file, by its path below the asset folder.
Value ReadAuthoredFile(const std::string& path);

}  // namespace Larkspur::Engine
