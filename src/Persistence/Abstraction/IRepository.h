#pragma once
#include "Core/Infrastructures/Storage.h"

namespace Larkspur::Persistence {

/// Keeps one kind of record, in whichever storages suit it. The game has one of each; services find it by its class.
class IRepository : public Shared::IService {
public:
    virtual void Initialize(Core::ILocalFileStorage& localFileStorage, Core::IRemoteFileStorage& remoteFileStorage,
                            Core::ILocalPrefsStorage& localPrefsStorage, Core::IOnlineDataStorage& onlineDataStorage) = 0;
};

}  // namespace Larkspur::Persistence
