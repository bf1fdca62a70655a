#pragma once
#include "Core/Infrastructures/Authentication.h"
#include "Services/GameServices.h"

namespace Larkspur::Presentation::Infrastructures {

/// Signs the player in to the online game services, under the name that the platform knows him by. The account is made at the first
/// sign-in; when that fails, he is there without a name.
class GamehostServicesCore : public Core::IGamehostServicesCore {
public:
    /// Every password begins with `passwordPrefix`, which must never change: the accounts hang on it.
    GamehostServicesCore(std::shared_ptr<Services::GameServices> services, std::string passwordPrefix)
        : _services(std::move(services)), _passwordPrefix(std::move(passwordPrefix)) {}
    void BindDependency(Core::IAuthentication& authentication) override { _authentication = &authentication; }

    /// Whoever asks while an attempt runs waits for the same one. One that has failed may be repeated.
    Engine::Task<> Initialize() override;
    /// Throws std::logic_error while nobody is signed in.
    std::string PlayerId() const override;

private:
    Engine::Task<> TryInitialize();
    Engine::Task<> SignIn();
    Engine::Task<> SignInByName();
    std::string PasswordOf(const std::string& userName) const;

    std::shared_ptr<Services::GameServices> _services;
    std::string _passwordPrefix;
    Core::IAuthentication* _authentication = nullptr;
    std::optional<Engine::Task<>> _attempt;
};

}  // namespace Larkspur::Presentation::Infrastructures
