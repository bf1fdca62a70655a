#pragma once
// Who the player is to the outside services, and what those services stand on.
#include <string>

#include "Core/Infrastructures/IInfrastructure.h"
#include "Engine/Basics/Describe.h"

namespace Larkspur::Core {

class ILocalPrefsStorage;

/// The signed-in player, or the guest; the last one is remembered as a preference.
struct SocialUserProfile {
    std::string UserName;
    std::string ID;
    DESCRIBE(SocialUserProfile, UserName, ID)
};

/// The platform's sign-in.
class IAuthentication : public IInfrastructure {
public:
    virtual void BindDependency(ILocalPrefsStorage& prefsStorage) = 0;
    virtual std::string GetUserId() = 0;
    virtual std::string GetDisplayName() = 0;
    virtual Engine::Task<> SignIn() = 0;
};

/// The game services' own sign-in.
class IGamehostServicesCore : public IInfrastructure {
public:
    bool CanDeferStartup() const override { return true; }
    virtual void BindDependency(IAuthentication& authentication) = 0;
    virtual std::string PlayerId() const = 0;
};

/// What the cloud's other services wait for.
class IFirebaseCore : public IInfrastructure {
public:
    bool CanBlockStartup() const override { return true; }
};

}  // namespace Larkspur::Core
