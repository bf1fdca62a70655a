/*
 * Reads and changes players' scores on the boards of the game services. GetValidatedId comes first
 * in each read and report: it insists on a signed-in player and turns the code into the board's
 * id. Reads log their errors and give an empty result, while UpdateLeaderboard lets its errors
 * reach the caller.
 */
#include "Presentation/Infrastructures/Leaderboard/GamehostLeaderboard.h"

#include "Engine/Basics/Log.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Core;
using namespace Engine;
using Services::BoardEntry;

namespace {

// The boards are also asked while a run stands still, so no limit may hang on game time.
constexpr double readTimeout = 5, reportTimeout = 10;

LeaderboardUserData ToUserData(const BoardEntry& entry) {
    // The entry's rank counts from 0, the result's from 1: the leader's 0 becomes 1.
    return {entry.playerId, entry.playerName, static_cast<std::int64_t>(entry.score), entry.rank + 1};
}

/// `warning` takes the board and the error.
Task<std::vector<LeaderboardUserData>> ReadUsers(Task<std::vector<BoardEntry>> entries, std::string board, const char* warning) {
    // Declared outside the try, so that a timeout or an error still leaves a list to return.
    std::vector<LeaderboardUserData> users;
    try {
        for (const auto& entry : co_await WithTimeout(entries, readTimeout, Clock::Unscaled)) users.push_back(ToUserData(entry));
    } catch (const std::exception& error) {
        LogWarning(warning, board, error);
    }
    co_return users;
}

}  // namespace

std::string GamehostLeaderboard::GetValidatedId(const std::string& code) const {
    if (!_services || !_services->IsSignedIn()) throw std::logic_error("User not authenticated with Gamehost Services or Service is empty.");
    return _config.GetId(code);
}

Task<GamehostLeaderboard::Users> GamehostLeaderboard::GetTopUsers(std::string code, int topCount) {
    // Stands outside the error handling of ReadUsers: a missing sign-in makes the call fail
    // instead of looking like an empty board.
    const auto board = GetValidatedId(code);
    LogInformation("[GamehostLeaderboard] GetLeaderboardData: Code={0} Count={1}", board, topCount);
    co_return co_await ReadUsers(_services->GetScores(board, topCount), board, "[GamehostLeaderboard] GetLeaderboardData:Leaderboard {0} can be empty! Exception={1}");
}

Task<GamehostLeaderboard::Users> GamehostLeaderboard::GetSurroundingPlayers(std::string code, int count) {
    const auto board = GetValidatedId(code);
    LogInformation("[GamehostLeaderboard] GetPlayerLeaderboardData: Code={0} Count={1}", board, count);
    co_return co_await ReadUsers(_services->GetPlayerRange(board, count), board,
                                 "[GamehostLeaderboard] GetPlayerLeaderboardData: Probably player could not be found {0} Exception={1}");
}

Task<std::optional<LeaderboardUserData>> GamehostLeaderboard::GetPlayerRank(std::string code) {
    const auto board = GetValidatedId(code);
    LogInformation("[GamehostLeaderboard] GetPlayerRank: Code={0}", board);
    try {
        co_return ToUserData(co_await WithTimeout(_services->GetPlayerScore(board), readTimeout, Clock::Unscaled));
    } catch (const std::exception& error) {
        // A timeout and a failed request end here as well, so the caller cannot tell them from a
        // player who is not on the board.
        LogWarning("[GamehostLeaderboard] GetPlayerRank: Probably player could not be found {0} Exception={1}", board, error);
    }
    co_return std::nullopt;
}

Task<> GamehostLeaderboard::ReportScore(std::string code, int score) {
    const auto board = GetValidatedId(code);
    LogInformation("[GamehostLeaderboard] ReportScore: Code={0} Score={1}", board, score);
    co_await WithTimeout(_services->AddPlayerScore(board, score), reportTimeout, Clock::Unscaled);
}

Task<> GamehostLeaderboard::UpdateLeaderboard(int score, std::string countryCode) {
    // With boards for World, A and B and a player from A, the score goes to A and World, and his
    // entry on B is removed.
    std::vector reports{ReportScore(countryCode, score), ReportScore(SocialLeaderboardConfig::World, score)};
    for (const auto& [code, board] : _config.Items) {  // nobody stays in a land that he has left
        // Board ids are compared, not codes, because two codes may share one board. If A and B
        // both lead to the same board, a player from A must not have the score just reported there
        // removed through B.
        const bool isHis = code == SocialLeaderboardConfig::World || board == _config.GetId(countryCode);
        if (!isHis) reports.push_back(WithTimeout(_services->RemovePlayerScore(board), reportTimeout, Clock::Unscaled));
    }
    // The removals are waited for together with the two reports.
    return WhenAll(std::move(reports));
}

}  // namespace Larkspur::Presentation::Infrastructures
