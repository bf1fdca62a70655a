/*
 * Declares the port through which the game reports a score and reads rankings by country, by
 * player or around the player. The dependencies are bound first, then Initialize runs, then the
 * requests can be awaited. Results come back by value, so the caller owns them.
 */
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "Core/Infrastructures/IInfrastructure.h"
#include "Engine/Basics/Describe.h"
#include "Engine/Basics/Enum.h"
#include "Shared/Course/EndlessLevelData.h"

namespace Larkspur::Core {

DEFINE_ENUM(Leaderboards, CampaignLeaderboard = 0, EndlessLocalLeaderboard = 1, EndlessWorldLeaderboard = 2, EndlessCountryLeaderboard = 3)

struct LeaderboardCountryData {
    std::string Country;
    std::int64_t Order = 0;  // the board's order
    std::string Report;      // the result as it is shown
    DESCRIBE(LeaderboardCountryData, Country, Order, Report)
};

struct LeaderboardUserData {
    std::string UserId;
    std::string PlayerName;
    std::int64_t Record = 0;  // distance
    std::int64_t Rank = 0;    // 0 when it is not known
    DESCRIBE(LeaderboardUserData, UserId, PlayerName, Record, Rank)
};

// Declared only, as references need no more. Storage.h includes this header, so including it here
// for IOnlineDataStorage would make a circle.
class IFirebaseCore;
class IGamehostServicesCore;
class IOnlineDataStorage;

class ILeaderboard : public IInfrastructure {
public:
    /// All three before Initialize.
    virtual void BindDependency(IGamehostServicesCore& gamehostServicesCore) = 0;
    virtual void BindDependency(IFirebaseCore& firebaseCore) = 0;
    virtual void BindDependency(IOnlineDataStorage& onlineDataStorage) = 0;

    // Texts are taken by value because a coroutine may still need them after the caller's own are
    // gone.
    virtual Engine::Task<> UpdateLeaderboard(std::string countryCode, int score) = 0;
    virtual Engine::Task<std::vector<LeaderboardCountryData>> GetTopCountries(int topCount) = 0;
    virtual Engine::Task<std::vector<LeaderboardUserData>> GetTopUsers(Leaderboards leaderboard, std::string countryCode, int topCount) = 0;
    // An empty result differs from a record with Rank 0, which has an entry but no known place.
    virtual Engine::Task<std::optional<LeaderboardUserData>> GetPlayerRank(Leaderboards leaderboard, std::string countryCode) = 0;
    virtual Engine::Task<std::vector<LeaderboardUserData>> GetSurroundingPlayers(Leaderboards leaderboard, std::string countryCode, int count) = 0;
    /// Round distances, with the share of drivers who have come so far.
    virtual Engine::Task<std::vector<Shared::EndlessFlagData>> GetEndlessFlagData() = 0;
};

}  // namespace Larkspur::Core
