#pragma once
#include "Presentation/Infrastructures/Storage/SecureFileStorage.h"

namespace Larkspur::Game {

/// From now on the game finds a save in its data folder, so it starts without the comic.
inline void StoreFirstSave(const std::string& save = "{}") {
    Presentation::Infrastructures::SecureFileStorage storage;
    storage.SaveText("WXUserData", save, true);
    storage.Flush("WXUserData");
}

}  // namespace Larkspur::Game
