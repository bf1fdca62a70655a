/*
 * Keeps accounts and weekly scores in one stored record and puts the boards together from it and
 * the other drivers. Signing in sets _playerId, which lives only in memory, so a new run has to
 * sign in before names or scores can be changed. The methods that read a board all go through
 * ReadBoard, so they agree on order and ranks. Changes to accounts and scores are stored by the
 * method that makes them, except for the weeks filled in by Initialize.
 */
#include "Services/GameServices.h"

#include <algorithm>

#include "Engine/Math/Random.h"

namespace Larkspur::Services {

using namespace Engine;

Task<> FileGameServices::Initialize(std::string) {
    // Gives scores without a week the one kept for the whole record, so that they can be matched
    // by week. This is not stored here; it reaches the file with the next change.
    for (auto& score : _content->Scores) {
        if (score.Week.empty()) score.Week = _content->Week;
    }
    _isInitialized = true;
    co_return;
}

// ------------------------------------------------------------- accounts

FileGameServices::Account* FileGameServices::FindAccount(std::string Account::*field, const std::string& value) {
    // The pointer leads into the vector of accounts, so adding an account may leave it dangling.
    const auto account = std::ranges::find(_content->Accounts, value, field);
    return account == _content->Accounts.end() ? nullptr : &*account;
}

FileGameServices::Account& FileGameServices::SignedInAccount() {
    auto* account = FindAccount(&Account::PlayerId, _playerId);
    if (!account) throw std::logic_error("nobody is signed in");
    return *account;
}

Task<> FileGameServices::SignIn(std::string userName, std::string password) {
    // An empty name is turned away before the search, since it would find the anonymous account.
    const auto* account = userName.empty() ? nullptr : FindAccount(&Account::UserName, userName);
    // An unknown name and a wrong password end in the same error, and whoever was signed in before
    // stays so.
    if (!account || account->PasswordChecksum != Checksum(password)) throw AuthenticationError();
    _playerId = account->PlayerId;
    co_return;
}

Task<> FileGameServices::SignUp(std::string userName, std::string password) {
    if (userName.empty() || FindAccount(&Account::UserName, userName)) throw std::runtime_error("this name is taken");
    _content->Accounts.push_back({userName, Checksum(password), NewGuid(), userName});
    // The new player is signed in as well, under a fresh id and with the user name as first player
    // name.
    _playerId = _content->Accounts.back().PlayerId;
    _content.Store();
    co_return;
}

Task<> FileGameServices::SignInAnonymously() {
    // There is one anonymous account for the whole file, found by its empty user name. Using it
    // again lets the player keep his id and scores.
    if (!FindAccount(&Account::UserName, "")) {
        _content->Accounts.push_back({"", "", NewGuid(), "Driver"});
        _content.Store();
    }
    _playerId = FindAccount(&Account::UserName, "")->PlayerId;
    co_return;
}

Task<> FileGameServices::UpdatePlayerName(std::string name) {
    if (auto& account = SignedInAccount(); account.PlayerName != name) {
        account.PlayerName = name;
        _content.Store();
    }
    co_return;
}

// ------------------------------------------------------------- boards

std::vector<FileGameServices::Score>::iterator FileGameServices::FindScore(const std::string& boardId) {
    return std::ranges::find_if(_content->Scores, [&, week = _others->Week()](const Score& score) {
        return score.Board == boardId && score.PlayerId == _playerId && score.Week == week;
    });
}

Task<> FileGameServices::AddPlayerScore(std::string boardId, double score) {
    // Called only because it throws when nobody is signed in; otherwise a score could be stored
    // under an empty id.
    SignedInAccount();
    // With 500 stored, 620 replaces it in place, while 450 or another 500 leaves without writing.
    const auto old = FindScore(boardId);
    if (old == _content->Scores.end()) _content->Scores.push_back({boardId, _playerId, score, _others->Week()});
    else if (old->Distance < score) old->Distance = score;
    else co_return;
    ForgetOldWeeks();
    _content.Store();
}

Task<> FileGameServices::RemovePlayerScore(std::string boardId) {
    SignedInAccount();
    const auto score = FindScore(boardId);
    if (score == _content->Scores.end()) co_return;
    _content->Scores.erase(score);
    _content.Store();
}

/// Several stay, since a changed clock leads away from a week and back.
void FileGameServices::ForgetOldWeeks() {
    constexpr std::size_t kept = 4;
    std::vector<std::string> weeks;  // the latest first
    // New scores go to the end of the list, so reading it backwards meets the latest week first,
    // without comparing week names. With scores added in weeks A, B, C, D and E, the weeks E, D, C
    // and B stay and those of A are erased.
    for (auto score = _content->Scores.rbegin(); score != _content->Scores.rend(); ++score) {
        if (std::ranges::count(weeks, score->Week) == 0) weeks.push_back(score->Week);
    }
    weeks.resize(std::min(weeks.size(), kept));
    std::erase_if(_content->Scores, [&](const Score& score) { return std::ranges::count(weeks, score.Week) == 0; });
}

std::vector<BoardEntry> FileGameServices::ReadBoard(const std::string& boardId) {
    const auto week = _others->Week();
    auto board = _others->EntriesOf(boardId);
    for (const auto& score : _content->Scores) {
        // A score counts only for this board and week, and only while its account exists, since
        // the account holds the name to show.
        const auto* account = score.Board == boardId && score.Week == week ? FindAccount(&Account::PlayerId, score.PlayerId) : nullptr;
        if (account) board.push_back({score.PlayerId, account->PlayerName, score.Distance});
    }
    // The negated score puts the highest first, and the id settles ties. Two drivers with 300
    // therefore get different ranks, in the same order at each reading.
    std::ranges::sort(board, {}, [](const BoardEntry& entry) { return std::pair(-entry.score, entry.playerId); });
    for (std::size_t rank = 0; rank < board.size(); ++rank) board[rank].rank = static_cast<int>(rank);
    return board;
}

std::size_t FileGameServices::FindPlayer(const std::vector<BoardEntry>& board) const {
    const auto player = std::ranges::find(board, _playerId, &BoardEntry::playerId);
    // Throwing here spares the callers a check: the index they get is within the board.
    if (player == board.end()) throw std::runtime_error("the player is not on this board");
    return static_cast<std::size_t>(player - board.begin());
}

Task<std::vector<BoardEntry>> FileGameServices::GetScores(std::string boardId, int limit) {
    auto board = ReadBoard(boardId);
    if (const auto most = static_cast<std::size_t>(std::max(limit, 0)); board.size() > most) board.resize(most);
    co_return board;
}

Task<std::vector<BoardEntry>> FileGameServices::GetPlayerRange(std::string boardId, int rangeLimit) {
    const auto board = ReadBoard(boardId);
    const auto player = FindPlayer(board), reach = static_cast<std::size_t>(std::max(rangeLimit, 0) / 2);
    // A range of 5 reaches 2 to each side. For the player at index 1 of 10 this gives first 0 and
    // end 4, so four entries: places missing at an edge are not made up on the other side. Taking
    // the smaller of player and reach keeps the unsigned subtraction from going below zero.
    const auto first = player - std::min(player, reach), end = std::min(player + reach + 1, board.size());
    co_return std::vector<BoardEntry>(board.begin() + static_cast<std::ptrdiff_t>(first), board.begin() + static_cast<std::ptrdiff_t>(end));
}

Task<BoardEntry> FileGameServices::GetPlayerScore(std::string boardId) {
    const auto board = ReadBoard(boardId);
    co_return board[FindPlayer(board)];
}

}  // namespace Larkspur::Services
