/*
 * Puts a settable `trouble` in front of saved games held in memory and documents held in files.
 * Each operation first awaits Answer, then refuses or does its work. `trouble` is read again after
 * the wait, so a test that changes it during a slow call changes how that call ends.
 */
#pragma once
// The services as a player may meet them: silent, slow, failing, full, or with something newer from another device.
#include "Engine/Tasks/FrameWait.h"
#include "Services/DocumentStore.h"
#include "Services/SavedGames.h"

namespace Larkspur::Services {

enum class Trouble { None, Silent, Slow, Failing, Full };

/// Answers after its trouble: at once, never, or five seconds late.
class TroubledAnswers {
public:
    Trouble trouble = Trouble::None;

protected:
    Engine::Task<> Answer() const {
        // The condition cannot come true, so a call made while Silent stays pending even after
        // `trouble` is set back to None.
        if (trouble == Trouble::Silent) co_await Engine::WaitUntil([] { return false; });
        if (trouble == Trouble::Slow) co_await Engine::Delay(5);
    }
};

class TroubledSavedGames : public SavedGames, public TroubledAnswers {
public:
    std::map<std::string, std::string> games;  // whatever another device has stored
    std::vector<std::string> commits;
    std::string description;

    Engine::Task<SavedGameStatus> Open(std::string name) override {
        co_await Answer();
        // Creates an empty game for a new name, also when the answer is going to be InternalError.
        games[name];
        co_return trouble == Trouble::Failing ? SavedGameStatus::InternalError : SavedGameStatus::Success;
    }
    Engine::Task<SavedGameBytes> Read(std::string name) override {
        co_await Answer();
        // Failing and Full do not show here: reading reports Success, and an unknown name gives
        // empty bytes.
        co_return SavedGameBytes{SavedGameStatus::Success, games[name]};
    }
    Engine::Task<SavedGameStatus> Commit(std::string name, std::string newDescription, std::string bytes) override {
        co_await Answer();
        // Refuses before anything is stored, so `commits`, `games` and `description` keep their
        // last successful state.
        if (trouble == Trouble::Full) co_return SavedGameStatus::StorageFull;
        commits.push_back(bytes);
        games[name] = bytes;
        description = newDescription;
        co_return SavedGameStatus::Success;
    }
};

class TroubledDocumentStore : public FileDocumentStore, public TroubledAnswers {
public:
    using FileDocumentStore::FileDocumentStore;

    // The arguments come by value because the coroutine may still be waiting in Answer when the
    // caller's own are gone.
    Engine::Task<std::vector<Document>> Query(DocumentQuery query) override {
        co_await Answer();
        ThrowIfFailing();
        co_return co_await FileDocumentStore::Query(query);
    }
    Engine::Task<std::int64_t> CountAbove(std::string collection, std::string field, std::int64_t amount) override {
        co_await Answer();
        ThrowIfFailing();
        co_return co_await FileDocumentStore::CountAbove(collection, field, amount);
    }
    Engine::Task<std::optional<Document>> Read(std::string collection, std::string id) override {
        co_await Answer();
        ThrowIfFailing();
        co_return co_await FileDocumentStore::Read(collection, id);
    }
    Engine::Task<> Replace(std::string collection, std::string id, Document document, std::string timeField) override {
        co_await Answer();
        ThrowIfFailing();
        co_await FileDocumentStore::Replace(collection, id, document, timeField);
    }

private:
    // The store has no status to return, so Full and Failing both become an exception, thrown
    // before FileDocumentStore is asked to do anything.
    void ThrowIfFailing() const {
        if (trouble == Trouble::Failing || trouble == Trouble::Full) throw std::runtime_error("out of order");
    }
};

}  // namespace Larkspur::Services
