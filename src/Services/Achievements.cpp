#include "Services/Achievements.h"

#include <algorithm>

#include "Engine/Basics/Log.h"
#include "Engine/Data/Reading.h"
#include "Engine/Data/Writing.h"

namespace Larkspur::Services {

using namespace Engine;

FileAchievements::FileAchievements(const std::filesystem::path& path) : _file(path) {
    const auto report = [&](const std::exception& error) { LogError("[Achievements] {0} cannot be read: {1}", path.string(), error); };
    _file.Read([&](const std::string& text) { _content = ReadStored<Content>(text, path.string()); }, report);
}

Task<UnlockAnswer> FileAchievements::Unlock(std::string id) {
    auto& unlocked = _content.Unlocked;
    if (std::ranges::find(unlocked, id) != unlocked.end()) co_return UnlockAnswer::WasUnlockedBefore;
    unlocked.push_back(id);
    _file.Write(WriteJson(ToValue(_content), JsonLayout::Indented), [](const std::exception* error) {
        if (error) LogError("[Achievements] They are not stored: {0}", *error);
    });
    co_return UnlockAnswer::IsUnlocked;
}

}  // namespace Larkspur::Services
