#pragma once
#include "Core/GameDesign/GameDesignConfig.h"
#include "Persistence/Locators/RepositoryLocator.h"

namespace Larkspur::Persistence {

/// Brings the player's records into the game: makes the repositories, takes over a save of the previous version of the game once, loads
/// the save, brings it up to date and stores it. To be run once, when the storages have started; they must outlive the repositories.
class Startup {
public:
    static Engine::Task<std::shared_ptr<RepositoryLocator>> Run(Core::ILocalFileStorage& localFileStorage, Core::IRemoteFileStorage& remoteFileStorage,
                                                                Core::ILocalPrefsStorage& localPrefsStorage, Core::ILevelConfig& levelConfig,
                                                                Core::IOnlineDataStorage& onlineDataStorage);
    /// Brings the save up to what the present game expects, and stores it.
    static Engine::Task<> PatchUserData(std::shared_ptr<RepositoryLocator> repositoryLocator, Core::ILevelConfig& levelConfig);

private:
    static Engine::Task<> CheckUsingOldData(std::shared_ptr<RepositoryLocator> repositoryLocator, Core::ILocalFileStorage& localFileStorage,
                                            Core::ILocalPrefsStorage& prefs, int highestGameLevel);
};

}  // namespace Larkspur::Persistence
