#pragma once
// The online game services: accounts, and the boards on which players see how far others came.
#include <filesystem>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

#include "Engine/Storage/StoredRecord.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Services {

/// There is no account with this name and password.
class AuthenticationError : public std::runtime_error {
public:
    AuthenticationError() : std::runtime_error("no account has this name and this password") {}
};

struct BoardEntry {
    std::string playerId, playerName;
    double score = 0;
    int rank = 0;  // the leader has 0
};

/// Any answer may be late, never come, or be an error.
class GameServices {
public:
    virtual ~GameServices() = default;
    virtual Engine::Task<> Initialize(std::string environment) = 0;
    virtual bool IsInitialized() const = 0;

    virtual bool IsSignedIn() const = 0;
    /// Of the player who is signed in.
    virtual std::string PlayerId() const = 0;
    /// Throws AuthenticationError.
    virtual Engine::Task<> SignIn(std::string userName, std::string password) = 0;
    virtual Engine::Task<> SignUp(std::string userName, std::string password) = 0;
    virtual Engine::Task<> SignInAnonymously() = 0;
    virtual Engine::Task<> UpdatePlayerName(std::string name) = 0;

    /// A board keeps everybody's best one.
    virtual Engine::Task<> AddPlayerScore(std::string boardId, double score) = 0;
    /// Takes him off a board.
    virtual Engine::Task<> RemovePlayerScore(std::string boardId) = 0;
    virtual Engine::Task<std::vector<BoardEntry>> GetScores(std::string boardId, int limit) = 0;
    /// The player who is signed in, with as many others above and below him as make up the range. Fails when he is not on the board.
    virtual Engine::Task<std::vector<BoardEntry>> GetPlayerRange(std::string boardId, int rangeLimit) = 0;
    virtual Engine::Task<BoardEntry> GetPlayerScore(std::string boardId) = 0;
};

/// Everybody else on the boards.
class OtherDrivers {
public:
    virtual ~OtherDrivers() = default;
    /// Names the present week. With a new one the boards start afresh.
    virtual std::string Week() const = 0;
    /// In any order, without ranks.
    virtual std::vector<BoardEntry> EntriesOf(const std::string& boardId) const = 0;
};

/// Keeps the accounts of this device, and what they have driven in the last few weeks, in one file.
class FileGameServices : public GameServices {
public:
    FileGameServices(const std::filesystem::path& path, std::shared_ptr<OtherDrivers> others) : _content(path), _others(std::move(others)) {}

    Engine::Task<> Initialize(std::string environment) override;
    bool IsInitialized() const override { return _isInitialized; }
    bool IsSignedIn() const override { return !_playerId.empty(); }
    std::string PlayerId() const override { return _playerId; }
    Engine::Task<> SignIn(std::string userName, std::string password) override;
    Engine::Task<> SignUp(std::string userName, std::string password) override;
    Engine::Task<> SignInAnonymously() override;
    Engine::Task<> UpdatePlayerName(std::string name) override;
    Engine::Task<> AddPlayerScore(std::string boardId, double score) override;
    Engine::Task<> RemovePlayerScore(std::string boardId) override;
    Engine::Task<std::vector<BoardEntry>> GetScores(std::string boardId, int limit) override;
    Engine::Task<std::vector<BoardEntry>> GetPlayerRange(std::string boardId, int rangeLimit) override;
    Engine::Task<BoardEntry> GetPlayerScore(std::string boardId) override;

private:
    struct Account {
        std::string UserName;          // empty: an anonymous one
        std::string PasswordChecksum;
        std::string PlayerId, PlayerName;
        DESCRIBE(Account, UserName, PasswordChecksum, PlayerId, PlayerName)
    };
    struct Score {
        std::string Board, PlayerId;
        double Distance = 0;
        std::string Week;
        DESCRIBE(Score, Board, PlayerId, Distance, Week)
    };
    struct Content {
        std::vector<Account> Accounts;
        std::string Week;  // of scores that do not say it: there was only one once
        std::vector<Score> Scores;
        DESCRIBE(Content, Accounts, Week, Scores)
    };

    /// The first with this value; null when there is none.
    Account* FindAccount(std::string Account::*field, const std::string& value);
    Account& SignedInAccount();
    /// This week's, of the player who is signed in.
    std::vector<Score>::iterator FindScore(const std::string& boardId);
    void ForgetOldWeeks();
    /// Everybody, the leader first.
    std::vector<BoardEntry> ReadBoard(const std::string& boardId);
    /// His place in it; throws when he has none.
    std::size_t FindPlayer(const std::vector<BoardEntry>& board) const;

    Engine::StoredRecord<Content> _content;
    std::shared_ptr<OtherDrivers> _others;
    std::string _playerId;
    bool _isInitialized = false;
};

}  // namespace Larkspur::Services
