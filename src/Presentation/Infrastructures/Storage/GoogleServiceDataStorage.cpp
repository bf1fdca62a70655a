/*
 * Loads and saves texts as saved games of the platform, one for each file name. Initialize waits
 * for the sign-in to finish and then activates the service; GetSavedGames, which each load and
 * write goes through, tries that again while it has not succeeded. SaveText gathers texts in
 * _pendingUploads, and a single loop hands them to Write one after another.
 */
#include "Presentation/Infrastructures/Storage/GoogleServiceDataStorage.h"

#include "Core/Infrastructures/Authentication.h"
#include "Engine/Assets/Files.h"
#include "Engine/Basics/Busy.h"
#include "Engine/Basics/Log.h"
#include "Engine/Tasks/FrameWait.h"
#include "Engine/Time/DateTime.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;
using Services::SavedGames;
using Services::SavedGameStatus;

namespace {

// One limit for opening and reading together, or for opening and committing together, not for each
// step.
constexpr double savedGamesTimeout = 7;
constexpr const char* damagedEnding = "-damaged";

void LogSavedGameFailure(const char* attempt, SavedGameStatus status) {
    LogError("[{0}] Failed to {1} saved game: {2}", "GoogleServiceDataStorage", attempt, status);
}

/// Nothing when the game could not be read; an empty text when it is new.
Task<std::optional<std::string>> ReadSavedGame(std::shared_ptr<SavedGames> games, std::string name) {
    if (const auto status = co_await games->Open(name); status != SavedGameStatus::Success) {
        LogSavedGameFailure("open", status);
        co_return std::nullopt;
    }
    auto answer = co_await games->Read(name);
    if (answer.status == SavedGameStatus::Success) co_return std::move(answer.bytes);
    LogSavedGameFailure("read", answer.status);
    co_return std::nullopt;
}

// Takes its arguments by value, so the coroutine owns all it needs while it is suspended. A failed
// commit is not logged here but by Write.
Task<bool> WriteSavedGame(std::shared_ptr<SavedGames> games, std::string name, std::string text) {
    if (const auto status = co_await games->Open(name); status != SavedGameStatus::Success) {
        LogSavedGameFailure("open", status);
        co_return false;
    }
    co_return co_await games->Commit(name, Format("Updated at {0}", DateTime::Now()), text) == SavedGameStatus::Success;
}

}  // namespace

std::shared_ptr<SavedGames> GoogleServiceDataStorage::ActivateOnThisDevice() {
    return std::make_shared<Services::FileSavedGames>(DataFolder() / "saved-games");
}

Task<> GoogleServiceDataStorage::Initialize() {
    co_await WaitUntil([this] { return _authentication->IsInitializeFinished(); });
    co_await NextFrame();
    // GetSavedGames can start Initialize several times over, and all of them wait above. Whoever
    // comes second must not replace the service.
    bool isActive = IsInitialized();  // another attempt may have been faster
    try {
        // If this throws, isActive stays false, and the next GetSavedGames starts over.
        if (!isActive) _savedGames = _activate();
        isActive = true;
    } catch (const std::exception& error) {
        LogError("[GoogleServiceDataStorage] Failed to activate Play Games: {0}", error);
    }
    FinishInitialization(isActive);
}

// A service that was activated but is null counts as initialized: it is not activated again, and
// each use logs the error.
Task<std::shared_ptr<SavedGames>> GoogleServiceDataStorage::GetSavedGames() {
    if (!IsInitialized()) co_await Initialize();
    if (IsInitialized() && !_savedGames) LogError("[GoogleServiceDataStorage] SavedGameClient is null.");
    co_return _savedGames;
}

Task<bool> GoogleServiceDataStorage::LoadText(std::string fileName, bool, std::function<void(const std::string&)> read) {
    const auto games = co_await GetSavedGames();
    if (!games) co_return false;
    std::optional<std::string> text;
    try {
        text = co_await WithTimeout(ReadSavedGame(games, fileName), savedGamesTimeout);
    } catch (const TimedOut&) {
        LogError("[GoogleServiceDataStorage] Loading from the cloud timed out.");
    }
    // Failure and timeout both end here: nothing is known about the copy, so `read` is not called.
    if (!text) co_return false;
    try {
        // Empty means a new saved game. That is a successful load with nothing to hand over, so
        // the answer is still true.
        if (!text->empty()) read(*text);
        co_return true;
    } catch (const std::exception& error) {
        LogError("[GoogleServiceDataStorage] Failed to parse saved game: {0}", error);
    }
    // Stands after the try because co_await is not allowed in a handler. A bad text of "save" goes
    // to "save-damaged", and if that write fails the load counts as failed too.
    co_return co_await Write(fileName + damagedEnding, *text);  // once it is kept there, a good copy may take its place
}

Task<> GoogleServiceDataStorage::SaveText(std::string fileName, std::string text, bool) {
    // Replaces a text still waiting under this name. If texts 1, 2 and 3 of one file come while 1
    // is being sent, only 1 and 3 go out.
    _pendingUploads[fileName] = std::move(text);
    // The running loop will pick the text up, so this call ends before its text has been sent.
    if (_isUploading) co_return;
    const Busy busy(_isUploading);
    while (!_pendingUploads.empty()) {
        // Taken out before the wait: a newer text that arrives during Write then gets an entry of
        // its own and another round.
        const auto next = _pendingUploads.extract(_pendingUploads.begin());
        co_await Write(next.key(), next.mapped());
    }
}

Task<bool> GoogleServiceDataStorage::Write(std::string fileName, std::string text) {
    const auto games = co_await GetSavedGames();
    if (!games) co_return false;
    try {
        if (co_await WithTimeout(WriteSavedGame(games, fileName, text), savedGamesTimeout)) co_return true;
        LogWarning("[GoogleServiceDataStorage] Saving to the cloud failed.");
    } catch (const TimedOut&) {
        LogError("[GoogleServiceDataStorage] Saving to the cloud timed out.");
    }
    co_return false;
}

void GoogleServiceDataStorage::DeleteAllSavedData() {
    LogWarning("Google Play Saved Games API does not support deletion via API. Consider overwriting with empty data.");
}

}  // namespace Larkspur::Presentation::Infrastructures
