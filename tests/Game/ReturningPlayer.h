#pragma once
#include "Presentation/Infrastructures/Storage/SecureFileStorage.h"

namespace Larkspur::Game {

/// He has made two deliveries: nothing leads him by the hand any more, and no gift waits yet.
inline constexpr const char* returningPlayer = R"({"Progress":{"GameLevel":2}})";

/// From now on the game finds a save in its data folder, so it starts without the comic.
inline void StoreFirstSave(const std::string& save = returningPlayer) {
    Presentation::Infrastructures::SecureFileStorage storage;
    storage.SaveText("WXUserData", save, true);
    storage.Flush("WXUserData");
}

}  // namespace Larkspur::Game
