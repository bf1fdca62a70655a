/*
 * A template reads one file into its record, and small classes bind a record type to a file name.
 * Initialize must come before Load, since it sets the storage that Load reads from.
 */
#pragma once
// Read the files of the previous version of the game. Each Load reads anew; nothing is ever written back.
#include "Engine/Tasks/FrameWait.h"
#include "Persistence/Abstraction/IRepository.h"
#include "Persistence/LegacyDataRecovery/LegacyRecords.h"

namespace Larkspur::Persistence {

template <class TRecord>
class LegacyRepository : public IRepository {
public:
    void Initialize(Core::ILocalFileStorage& localFileStorage, Core::IRemoteFileStorage&, Core::ILocalPrefsStorage&, Core::IOnlineDataStorage&) override {
        _localFileStorage = &localFileStorage;
    }
    Engine::Task<TRecord> Load() {
        // The coroutine uses its members after this wait, so the repository must live until the
        // task is done. The read that follows runs in one go.
        co_await Engine::NextFrame();
        co_return _localFileStorage->LoadFile<TRecord>(_fileName, true);
    }

protected:
    explicit LegacyRepository(const char* fileName) : _fileName(fileName) {}

private:
    // Only the pointer is kept, so the text must outlive the repository; the classes below pass
    // string literals.
    const char* _fileName;
    Core::ILocalFileStorage* _localFileStorage = nullptr;
};

class LegacyGamePlayerRepository : public LegacyRepository<LegacyGamePlayerData> {
public:
    LegacyGamePlayerRepository() : LegacyRepository("game_player_data") {}
};

class LegacyUserItemsRepository : public LegacyRepository<LegacyUserItemsData> {
public:
    LegacyUserItemsRepository() : LegacyRepository("item_data") {}
};

class UserAnalyticsRepository : public LegacyRepository<LegacyAnalyticsUserData> {
public:
    UserAnalyticsRepository() : LegacyRepository("AnalyticsUserData") {}
};

class UserPropertyEventRepository : public LegacyRepository<LegacyUserPropertyEventHelperData> {
public:
    UserPropertyEventRepository() : LegacyRepository("UserPropertyEventHelperData") {}
};

}  // namespace Larkspur::Persistence
