#include "Services/SavedGames.h"

#include "Engine/Basics/Log.h"
#include "Engine/Data/Value.h"
#include "Engine/Scenes/MainLoop.h"
#include "Services/FileNames.h"

namespace Larkspur::Services {

using namespace Engine;

SafeFile& FileSavedGames::FileOf(const std::string& name) { return _files.try_emplace(name, _folder / FileNameOf(name)).first->second; }

Task<SavedGameStatus> FileSavedGames::Open(std::string) { co_return SavedGameStatus::Success; }

/// A file is the description, as a JSON text, on a line of its own, and then the bytes.
Task<SavedGameBytes> FileSavedGames::Read(std::string name) {
    SavedGameBytes answer;
    FileOf(name).Read(
        [&](const std::string& text) {
            const auto content = Unseal(text);
            answer.bytes = content.substr(content.find('\n') + 1);
        },
        [&](const std::exception& error) { LogError("[SavedGames] \"{0}\" cannot be read: {1}", name, error); });
    co_return answer;  // a damaged one counts as empty: the next Commit first gives its file another name
}

Task<SavedGameStatus> FileSavedGames::Commit(std::string name, std::string description, std::string bytes) {
    Completion<SavedGameStatus> done;
    FileOf(name).Write(Seal(WriteJson(description, JsonLayout::Compact) + "\n" + bytes), [done, name](const std::exception* error) {
        if (error) LogError("[SavedGames] \"{0}\" cannot be stored: {1}", name, *error);
        PostToMainLoop([done, status = error ? SavedGameStatus::StorageFull : SavedGameStatus::Success]() mutable { done.SetResult(status); });
    });
    return done.GetTask();
}

}  // namespace Larkspur::Services
