#pragma once
#include "Presentation/Infrastructures/Leaderboard/GamehostLeaderboard.h"

namespace Larkspur::Presentation::Infrastructures {

/// All boards of the weekly challenge: those of players at the game services, that of lands in the document store. Whoever asks before the
/// player is signed in waits for it, 10 s at most. Failures are left to those who ask.
class Leaderboard : public Core::ILeaderboard {
    using Users = std::vector<Core::LeaderboardUserData>;

public:
    explicit Leaderboard(GamehostLeaderboard gamehostLeaderboard) : _gamehostLeaderboard(std::move(gamehostLeaderboard)) {}
    void BindDependency(Core::IGamehostServicesCore& gamehostServicesCore) override { _gamehostServices = &gamehostServicesCore; }
    void BindDependency(Core::IFirebaseCore& firebaseCore) override { _firebaseCore = &firebaseCore; }
    void BindDependency(Core::IOnlineDataStorage& onlineDataStorage) override { _onlineDataStorage = &onlineDataStorage; }

    bool CanDeferStartup() const override { return true; }
    Engine::Task<> Initialize() override;

    Engine::Task<> UpdateLeaderboard(std::string countryCode, int score) override;
    Engine::Task<std::vector<Core::LeaderboardCountryData>> GetTopCountries(int topCount) override;
    Engine::Task<Users> GetTopUsers(Core::Leaderboards leaderboard, std::string countryCode, int topCount) override;
    Engine::Task<std::optional<Core::LeaderboardUserData>> GetPlayerRank(Core::Leaderboards leaderboard, std::string countryCode) override;
    Engine::Task<Users> GetSurroundingPlayers(Core::Leaderboards leaderboard, std::string countryCode, int count) override;
    Engine::Task<std::vector<Shared::EndlessFlagData>> GetEndlessFlagData() override;

private:
    Engine::Task<> EnsureGamehostServiceInitialized();

    GamehostLeaderboard _gamehostLeaderboard;
    Core::IGamehostServicesCore* _gamehostServices = nullptr;
    Core::IFirebaseCore* _firebaseCore = nullptr;
    Core::IOnlineDataStorage* _onlineDataStorage = nullptr;
};

}  // namespace Larkspur::Presentation::Infrastructures
