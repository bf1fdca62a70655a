/*
 * Keeps one shared statistics object in memory over a local file. Initialize must come first,
 * since Load and Save use the storages it stores; after the first Load or Save, later loads read
 * no file.
 */
#include "Persistence/Repositories/UserStatisticsRepository.h"

namespace Larkspur::Persistence {

using namespace Core;
using namespace Engine;

namespace {

// Load and Save must share this name, or a stored tally would not be found again.
constexpr const char* statisticsFile = "UserStatisticsData";

}  // namespace

void UserStatisticsRepository::Initialize(ILocalFileStorage& localFileStorage, IRemoteFileStorage&, ILocalPrefsStorage&, IOnlineDataStorage& onlineDataStorage) {
    _localFileStorage = &localFileStorage;
    _onlineDataStorage = &onlineDataStorage;
}

Task<std::shared_ptr<UserStatistics>> UserStatisticsRepository::Load() {
    if (!_cache) _cache = std::make_shared<UserStatistics>(_localFileStorage->LoadFile<UserStatistics>(statisticsFile, true));
    co_return _cache;
}

Task<> UserStatisticsRepository::Save(std::shared_ptr<UserStatistics> data) {
    // The cache is replaced first, and both stores are then written from it, so data must not be
    // null.
    _cache = std::move(data);
    _localFileStorage->SaveFile(statisticsFile, *_cache, true);
    // Not awaited: Save ends without waiting for the upload.
    _onlineDataStorage->UploadStatistics(*_cache).Forget();
    co_return;
}

}  // namespace Larkspur::Persistence
