#pragma once
#include "Core/Infrastructures/Authentication.h"
#include "Services/PlatformSignIn.h"

namespace Larkspur::Presentation::Infrastructures {

/// Signs the player in to the platform. Whoever is not signed in plays as a guest, whose name stays the same on this device; a platform
/// that is silent for 7 s of game time leaves the last profile that it knew.
class GpgAuthentication : public Core::IAuthentication {
public:
    explicit GpgAuthentication(std::shared_ptr<Services::PlatformSignIn> platform = std::make_shared<Services::NoPlatformSignIn>())
        : _platform(std::move(platform)) {}
    void BindDependency(Core::ILocalPrefsStorage& prefsStorage) override { _localPrefsStorage = &prefsStorage; }

    Engine::Task<> Initialize() override;
    Engine::Task<> SignIn() override;
    std::string GetUserId() override { return SocialUser.ID.empty() ? GuestName() : SocialUser.ID; }
    std::string GetDisplayName() override { return SocialUser.ID.empty() ? GuestName() : SocialUser.UserName; }

    Core::SocialUserProfile SocialUser;

private:
    Engine::Task<> Authenticate();
    void ProcessAuthentication(const Services::SignInAnswer& answer);
    Core::SocialUserProfile RestoreProfile() const;
    static std::string GuestName();

    std::shared_ptr<Services::PlatformSignIn> _platform;
    Core::ILocalPrefsStorage* _localPrefsStorage = nullptr;
    bool _hasEverSignedIn = false;
};

}  // namespace Larkspur::Presentation::Infrastructures
