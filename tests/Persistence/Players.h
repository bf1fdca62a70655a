#pragma once
#include "Core/User/UserData.h"

namespace Larkspur {

/// All that counts when copies of a save are compared by level.
inline Core::UserData PlayerAtLevel(int gameLevel) {
    Core::UserData user;
    user.Progress.GameLevel = gameLevel;
    return user;
}

}  // namespace Larkspur
