#pragma once
#include <memory>

#include "Core/Entities/UserStatistics.h"
#include "Persistence/Abstraction/IRepository.h"

namespace Larkspur::Persistence {

/// The tally of the player's life in the game, kept beside the save and, where the document store is on, uploaded.
class UserStatisticsRepository : public IRepository {
public:
    void Initialize(Core::ILocalFileStorage& localFileStorage, Core::IRemoteFileStorage&, Core::ILocalPrefsStorage&,
                    Core::IOnlineDataStorage& onlineDataStorage) override;

    /// The same object for everybody: several change it at the same time, and no count may get lost. Both end at once, since a claim of
    /// the save counts what it gives.
    Engine::Task<std::shared_ptr<Core::UserStatistics>> Load();
    Engine::Task<> Save(std::shared_ptr<Core::UserStatistics> data);

private:
    Core::ILocalFileStorage* _localFileStorage = nullptr;
    Core::IOnlineDataStorage* _onlineDataStorage = nullptr;
    std::shared_ptr<Core::UserStatistics> _cache;
};

}  // namespace Larkspur::Persistence
