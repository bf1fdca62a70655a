/*
 * Sends each question to the place that can answer it: players' boards to the Gamehost services,
 * countries and flags to the online data storage. Reads of players' boards first make sure that
 * the services are initialized, then translate the enum into a board code. The other two reads
 * need only an initialized Firebase core. The dependencies must be bound before Initialize, whose
 * wait reads them.
 */
#include "Presentation/Infrastructures/Leaderboard/Leaderboard.h"

#include "Core/Infrastructures/Authentication.h"
#include "Core/Infrastructures/Storage.h"
#include "Engine/Basics/Format.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Core;
using namespace Engine;

namespace {

/// Throws std::invalid_argument for a board that is not one of players, std::out_of_range for a value that is no board.
std::string BoardCodeOf(Leaderboards leaderboard, const std::string& countryCode) {
    if (leaderboard == Leaderboards::EndlessWorldLeaderboard) return SocialLeaderboardConfig::World;
    if (leaderboard == Leaderboards::EndlessLocalLeaderboard) return countryCode;
    // The two supported boards have returned by now, so this only separates a value outside the
    // enum from a known board without players.
    if (!IsDefined(leaderboard)) throw std::out_of_range(Format("leaderboard: Unknown leaderboard value. {0}", leaderboard));
    throw std::invalid_argument(Format("Leaderboard '{0}' is not supported.", leaderboard));
}

}  // namespace

Task<> Leaderboard::Initialize() {
    co_await WaitUntil([this] {
        // Waits for the three to finish, not to succeed. This class therefore counts as
        // initialized even when one of them failed, and the methods check for themselves what they
        // need.
        return _firebaseCore->IsInitializeFinished() && _onlineDataStorage->IsInitializeFinished() && _gamehostServices->IsInitializeFinished();
    });
    FinishInitialization(true);
}

Task<> Leaderboard::EnsureGamehostServiceInitialized() {
    if (_gamehostServices->IsInitialized()) co_return;
    constexpr double longestWait = 10;
    // Gives a sign-in that failed at startup another chance. A timeout is not caught here and
    // reaches the caller.
    co_await WithTimeout(_gamehostServices->Initialize(), longestWait, Clock::Real);
    // GamehostServicesCore reports a failed sign-in through its state and not by an exception, so
    // the state is asked again after the wait.
    if (!_gamehostServices->IsInitialized()) throw std::runtime_error("Social Leaderboard (Gamehost service core) is not initialized.");
}

// `countryCode` is taken by value, because it is used only after the wait, when a caller's string
// might be gone.
Task<Leaderboard::Users> Leaderboard::GetTopUsers(Leaderboards leaderboard, std::string countryCode, int topCount) {
    co_await EnsureGamehostServiceInitialized();
    co_return co_await _gamehostLeaderboard.GetTopUsers(BoardCodeOf(leaderboard, countryCode), topCount);
}

Task<Leaderboard::Users> Leaderboard::GetSurroundingPlayers(Leaderboards leaderboard, std::string countryCode, int count) {
    co_await EnsureGamehostServiceInitialized();
    co_return co_await _gamehostLeaderboard.GetSurroundingPlayers(BoardCodeOf(leaderboard, countryCode), count);
}

Task<std::optional<LeaderboardUserData>> Leaderboard::GetPlayerRank(Leaderboards leaderboard, std::string countryCode) {
    co_await EnsureGamehostServiceInitialized();
    co_return co_await _gamehostLeaderboard.GetPlayerRank(BoardCodeOf(leaderboard, countryCode));
}

// Starts no sign-in of its own; while nobody is signed in, the check for the board's id makes it
// fail.
Task<> Leaderboard::UpdateLeaderboard(std::string countryCode, int score) { return _gamehostLeaderboard.UpdateLeaderboard(score, countryCode); }

Task<std::vector<LeaderboardCountryData>> Leaderboard::GetTopCountries(int topCount) {
    // Throws rather than returning an empty list, so that a cloud that is not ready does not look
    // like a ranking without countries.
    if (!_firebaseCore->IsInitialized()) throw std::runtime_error("Firebase Core not initialized.");
    co_return co_await _onlineDataStorage->GetLeaderboardTopCountries("leaderboard_countries", "Order", topCount);
}

Task<std::vector<Shared::EndlessFlagData>> Leaderboard::GetEndlessFlagData() {
    if (!_firebaseCore->IsInitialized()) throw std::runtime_error("Firebase not initialized for Flag Data.");
    co_return co_await _onlineDataStorage->GetEndlessFlagData("endless_data");
}

}  // namespace Larkspur::Presentation::Infrastructures
