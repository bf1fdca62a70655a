/*
 * Adds an id to a stored list and writes the list at once; an id already in it is answered without
 * writing.
 */
#include "Services/Achievements.h"

#include <algorithm>

namespace Larkspur::Services {

using namespace Engine;

Task<UnlockAnswer> FileAchievements::Unlock(std::string id) {
    auto& unlocked = _content->Unlocked;
    if (std::ranges::find(unlocked, id) != unlocked.end()) co_return UnlockAnswer::WasUnlockedBefore;
    unlocked.push_back(id);
    _content.Store();
    co_return UnlockAnswer::IsUnlocked;
}

}  // namespace Larkspur::Services
