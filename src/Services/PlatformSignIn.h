#pragma once
// The platform's account of the player.
#include <filesystem>
#include <string>

#include "Engine/Basics/Enum.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Services {

DEFINE_ENUM(SignInStatus, Success, InternalError, Canceled)

struct SignInAnswer {
    SignInStatus status = SignInStatus::Canceled;
    std::string playerId, displayName;
};

/// An answer may be late, or never come.
class PlatformSignIn {
public:
    virtual ~PlatformSignIn() = default;
    virtual Engine::Task<SignInAnswer> Authenticate() = 0;
};

/// A device without a platform: nobody is signed in.
class NoPlatformSignIn : public PlatformSignIn {
public:
    Engine::Task<SignInAnswer> Authenticate() override { co_return SignInAnswer(); }
};

/// This device is the platform: whoever plays here has an account without a login. It is made at the first sign-in and kept in a file.
class FilePlatformSignIn : public PlatformSignIn {
public:
    /// `playerName` is that of a new account.
    FilePlatformSignIn(std::filesystem::path path, std::string playerName) : _path(std::move(path)), _playerName(std::move(playerName)) {}
    Engine::Task<SignInAnswer> Authenticate() override;

private:
    std::filesystem::path _path;
    std::string _playerName;
};

/// The first name of whoever uses this computer, or "Driver" when it does not know him.
std::string FirstNameOfUser();
/// The same from what the computer knows: his login, and his full name with other things after commas.
std::string FirstNameFrom(const std::string& login, const std::string& description);

}  // namespace Larkspur::Services
