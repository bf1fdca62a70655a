/*
 * Starts the game services, waits until the platform's own sign-in is over, then signs in under
 * the platform's name or, failing that, anonymously. Initialize hands out the attempt kept in
 * `_attempt`, while TryInitialize logs errors and turns them into an unsuccessful finish.
 * BindDependency has to come first, since the wait reads `_authentication`.
 */
#include "Presentation/Infrastructures/Authentication/GamehostServicesCore.h"

#include <algorithm>

#include "Engine/Basics/Log.h"
#include "Engine/Storage/SafeFile.h"
#include "Engine/Tasks/FrameWait.h"
#include "Presentation/Infrastructures/Authentication/GpgAuthentication.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;

Task<> GamehostServicesCore::Initialize() {
    // After a success the finished task is handed out again, so a further call starts nothing.
    if (!_attempt || (_attempt->IsDone() && !IsInitialized())) _attempt = TryInitialize();
    return *_attempt;
}

std::string GamehostServicesCore::PlayerId() const {
    if (!IsInitialized() || !_services->IsSignedIn()) throw std::logic_error("Gamehost Services is not initialized or user is not signed in.");
    return _services->PlayerId();
}

Task<> GamehostServicesCore::TryInitialize() {
    bool isSignedIn = false;
    try {
        co_await _services->Initialize("production");
        LogInformation("[GamehostServicesCore] Initialize. Waiting For: _authentication.IsInitializeFinished");
        // SignInByName reads the platform's user name, which is settled only when that sign-in has
        // finished.
        co_await WaitUntil([this] { return _authentication->IsInitializeFinished() && _services->IsInitialized(); });
        if (!_services->IsSignedIn()) co_await SignIn();
        isSignedIn = _services->IsSignedIn();
        if (isSignedIn) LogInformation("[GamehostServicesCore] Initialized. PlayerID: {0}", _services->PlayerId());
        else LogError("[GamehostServicesCore] Initialization/SignIn Failed: nobody is signed in");
    } catch (const std::exception& error) {
        LogError("[GamehostServicesCore] Initialization/SignIn Failed: {0}", error);
    }
    FinishInitialization(isSignedIn);
}

Task<> GamehostServicesCore::SignIn() {
    try {
        co_await SignInByName();
        co_return;
    } catch (const std::exception& error) {
        LogWarning("[GamehostServicesCore] SignInAsync: signing in without a name, since: {0}", error);
    }
    // Stands behind the handler because C++ allows no co_await inside a catch block.
    co_await _services->SignInAnonymously();
}

Task<> GamehostServicesCore::SignInByName() {
    // With another kind of authentication the cast gives null and the name stays empty. The
    // exception below then leads SignIn to the anonymous way.
    const auto* platform = dynamic_cast<const GpgAuthentication*>(_authentication);
    auto userName = platform ? platform->SocialUser.UserName : "";
    if (userName.empty()) throw std::runtime_error("the platform does not know the player's name");
    // Has to happen before the name is first used, so that sign-in, sign-up and the shown name
    // agree: "Ann#12" is "Ann_12" in all three.
    std::ranges::replace(userName, '#', '_');
    bool hasAccount = true;
    try {
        co_await _services->SignIn(userName, PasswordOf(userName));
    } catch (const Services::AuthenticationError&) {
        // Only a refused sign-in leads to a new account. Other errors leave this method at once
        // and no account is made.
        hasAccount = false;
    }
    if (!hasAccount) co_await _services->SignUp(userName, PasswordOf(userName));
    co_await _services->UpdatePlayerName(userName);
}

std::string GamehostServicesCore::PasswordOf(const std::string& userName) const { return (_passwordPrefix + Checksum(userName)).substr(0, 30); }

}  // namespace Larkspur::Presentation::Infrastructures
