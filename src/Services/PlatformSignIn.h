#pragma once
// The platform's account of the player.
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

}  // namespace Larkspur::Services
