/*
 * Gives the storages to each repository of a list and then registers it, in the order of the list.
 */
#pragma once
#include "Persistence/Abstraction/IRepository.h"

namespace Larkspur::Persistence {

/// The repositories, by their classes.
class RepositoryLocator : public Shared::ServiceLocator {
public:
    void InternalRegisterRepositories(const std::vector<std::shared_ptr<IRepository>>& repositories, Core::ILocalFileStorage& localFileStorage,
                                      Core::IRemoteFileStorage& remoteFileStorage, Core::ILocalPrefsStorage& localPrefsStorage,
                                      Core::IOnlineDataStorage& onlineDataStorage) {
        for (const auto& repository : repositories) {
            // Comes before Register, so that no repository can be found without its storages. If
            // it throws, the earlier ones stay registered.
            repository->Initialize(localFileStorage, remoteFileStorage, localPrefsStorage, onlineDataStorage);
            Register(repository);
        }
    }
};

}  // namespace Larkspur::Persistence
