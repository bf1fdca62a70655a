#pragma once
#include <optional>

#include "Core/Infrastructures/Leaderboard.h"
#include "Presentation/Infrastructures/Leaderboard/SocialLeaderboardConfig.h"
#include "Services/GameServices.h"

namespace Larkspur::Presentation::Infrastructures {

/// The boards of players, at the online game services. A board is named by the code of a land, or "World". What cannot be read within a
/// few seconds is empty; all fail while nobody is signed in.
class GamehostLeaderboard {
    using Users = std::vector<Core::LeaderboardUserData>;

public:
    explicit GamehostLeaderboard(std::shared_ptr<Services::GameServices> services, const SocialLeaderboardConfig& config = SocialLeaderboardConfig::Get())
        : _services(std::move(services)), _config(config) {}

    Engine::Task<Users> GetTopUsers(std::string code, int topCount);
    Engine::Task<Users> GetSurroundingPlayers(std::string code, int count);
    /// Nothing when the player is not on the board.
    Engine::Task<std::optional<Core::LeaderboardUserData>> GetPlayerRank(std::string code);
    /// On the land's board and the world's. Fails when either does.
    Engine::Task<> UpdateLeaderboard(int score, std::string countryCode);

private:
    std::string GetValidatedId(const std::string& code) const;
    Engine::Task<> ReportScore(std::string code, int score);

    std::shared_ptr<Services::GameServices> _services;
    const SocialLeaderboardConfig& _config;
};

}  // namespace Larkspur::Presentation::Infrastructures
