#pragma once
#include "Core/Infrastructures/RemoteConfig.h"
#include "Core/Infrastructures/Storage.h"
#include "Services/DocumentStore.h"

namespace Larkspur::Core {
class IFirebaseCore;
}

namespace Larkspur::Presentation::Infrastructures {

/// The document store that all players share. Without a network, reads give nothing.
class FirestoreDataStorage : public Core::IOnlineDataStorage {
public:
    explicit FirestoreDataStorage(std::function<std::shared_ptr<Services::DocumentStore>()> open,
                                  std::function<bool()> isNetworkReachable = [] { return true; }  /* it is on this device */)
        : _open(std::move(open)), _isNetworkReachable(std::move(isNetworkReachable)) {}
    void BindDependency(Core::IFirebaseCore& firebaseCore) { _firebaseCore = &firebaseCore; }
    void BinDependency(Core::IRemoteConfig& remoteConfig) { _remoteConfig = &remoteConfig; }

    bool CanDeferStartup() const override { return true; }
    Engine::Task<> Initialize() override;
    bool IsAvailable() const { return _firestore && _isNetworkReachable(); }

    Engine::Task<std::vector<Core::LeaderboardCountryData>> GetLeaderboardTopCountries(std::string collection, std::string field, int limit) override;
    Engine::Task<std::vector<Shared::EndlessFlagData>> GetEndlessFlagData(std::string collection) override;
    /// One document a player, in a collection of this version of the game. Only where remote values switch it on.
    Engine::Task<> UploadStatistics(Core::UserStatistics stats) override;

    // A leaderboard of players, by device; these wait at most 5 s of game time.
    Engine::Task<int> GetCountOfValuesGreaterThan(std::int64_t amount, std::string collection, std::string field);
    Engine::Task<std::vector<Core::LeaderboardUserData>> GetLeaderboardTopPlayers(std::string collection, std::string field, int limit);
    /// Fails when the store does.
    Engine::Task<std::optional<Core::LeaderboardUserData>> GetLeaderboardUserData(std::string collection, std::string deviceId);
    Engine::Task<> UpdateLeaderboardUserData(std::string deviceId, Core::LeaderboardUserData data, std::string collection);

private:
    std::function<std::shared_ptr<Services::DocumentStore>()> _open;
    std::function<bool()> _isNetworkReachable;
    std::shared_ptr<Services::DocumentStore> _firestore;
    Core::IFirebaseCore* _firebaseCore = nullptr;
    Core::IRemoteConfig* _remoteConfig = nullptr;
};

}  // namespace Larkspur::Presentation::Infrastructures
