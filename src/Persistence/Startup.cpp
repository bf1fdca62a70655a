/*
 * Builds the persistence layer around one locator: Run registers the repositories there, and the
 * later steps fetch them by type. The order is fixed: registration, then the highest level, then
 * the legacy save, then the patches, so that a save just taken over is patched in the same start.
 * A flag in the prefs marks the takeover as done.
 */
#include "Persistence/Startup.h"

#include "Engine/Basics/Log.h"
#include "Persistence/LegacyDataRecovery/LegacyDataMapper.h"
#include "Persistence/Repositories/EmptyRepositories.h"
#include "Persistence/Repositories/LegacyRepositories.h"
#include "Persistence/Repositories/NotificationRepository.h"
#include "Persistence/Repositories/PreferenceRepository.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Persistence/Repositories/UserStatisticsRepository.h"
#include "Persistence/UserDataUpdater/UserDataPatcher.h"

namespace Larkspur::Persistence {

using namespace Core;
using namespace Engine;

namespace {

// Set once the takeover is settled. Changing this key would make every player go through the
// takeover check again.
constexpr const char* migrationFlag = "ThePlayerUseNewData";

template <class... Repositories>
std::vector<std::shared_ptr<IRepository>> MakeRepositories() { return {std::make_shared<Repositories>()...}; }

}  // namespace

Task<std::shared_ptr<RepositoryLocator>> Startup::Run(ILocalFileStorage& localFileStorage, IRemoteFileStorage& remoteFileStorage,
                                                      ILocalPrefsStorage& localPrefsStorage, ILevelConfig& levelConfig, IOnlineDataStorage& onlineDataStorage) {
    const auto locator = std::make_shared<RepositoryLocator>();
    locator->InternalRegisterRepositories(
        MakeRepositories<DailyRewardRepository, EndlessRepository, LegacyGamePlayerRepository, LegacyUserItemsRepository, LegacyUserMissionsRepository,
                         NotificationRepository, TrialVehicleRepository, UINotificationRepository, UserAnalyticsRepository, UserPropertyEventRepository,
                         UserRepository, UserStatisticsRepository>(),
        localFileStorage, remoteFileStorage, localPrefsStorage, onlineDataStorage);
    // Levels count from zero: with 31 levels the highest is 30.
    const int highestGameLevel = levelConfig.LevelsCount() - 1;
    locator->Get<UserRepository>()->SetHighestGameLevel(highestGameLevel);
    locator->Get<DailyRewardRepository>()->KeepIn(*locator->Get<UserRepository>());
    try {
        // A std::exception from here is logged and goes no further, so a legacy save that cannot
        // be read does not keep the start from going on.
        co_await CheckUsingOldData(locator, localFileStorage, localPrefsStorage, highestGameLevel);
    } catch (const std::exception& error) {  // the next start tries again
        LogError("[Persistence] The save of the previous version cannot be taken over: {0}", error);
    }
    co_await PatchUserData(locator, levelConfig);
    co_return locator;
}

// The locator is taken by value, so the coroutine's own copy keeps the repositories alive while it
// is suspended.
Task<> Startup::CheckUsingOldData(std::shared_ptr<RepositoryLocator> repositoryLocator, ILocalFileStorage& localFileStorage, ILocalPrefsStorage& prefs,
                                int highestGameLevel) {
    if (prefs.GetBool(migrationFlag, false)) co_return;
    const auto gamePlayerData = co_await repositoryLocator->Get<LegacyGamePlayerRepository>()->Load();
    // No legacy player to take over. The flag stays unset, so the next start looks again.
    if (gamePlayerData.PlayerLevel <= 0) co_return;
    const auto userItemsData = co_await repositoryLocator->Get<LegacyUserItemsRepository>()->Load();
    const auto userAnalyticsData = co_await repositoryLocator->Get<UserAnalyticsRepository>()->Load();
    const auto data = std::make_shared<UserData>(LegacyDataMapper::Map(gamePlayerData, userItemsData, userAnalyticsData,
                                                                       prefs.GetInt("DELIVERY_COMPLETE_COUNT_KEY", 0), prefs.GetInt("DELIVER_BOX_COUNT_KEY", 0)));
    UserRepository::EnsureUserDataIntegrity(*data);

    auto& users = *repositoryLocator->Get<UserRepository>();
    // Read straight from the file and not through the repository: an empty result means that there
    // is no current save, and the legacy one wins without a comparison.
    const auto current = localFileStorage.TryLoadFile<UserData>(UserRepository::FileName, true);
    if (!current || data->HasMoreProgressThan(*current, highestGameLevel)) {  // the flag may have been lost after the player went on
        co_await users.Save(data);
        // If the save could not be written, the flag stays unset and the next start repeats the
        // takeover.
        if (!users.Flush()) co_return;
    }
    // Also reached when the current save is further on: the legacy one is then dropped for good.
    prefs.SetBool(migrationFlag, true);
}

Task<> Startup::PatchUserData(std::shared_ptr<RepositoryLocator> repositoryLocator, ILevelConfig& levelConfig) {
    auto& users = *repositoryLocator->Get<UserRepository>();
    const auto userData = co_await users.Load();
    UserDataPatcher::PatchUserData(*userData, levelConfig);
    // Stored even when no patch changed anything.
    co_await users.Save(userData);
}

}  // namespace Larkspur::Persistence
