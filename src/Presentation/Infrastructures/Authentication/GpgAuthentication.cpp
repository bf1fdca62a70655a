/*
 * Keeps in `SocialUser` who is playing. SignIn first restores the stored profile, then asks the
 * platform; ProcessAuthentication puts the answer in its place, either a signed-in player or a
 * guest. The answer may arrive after Initialize has finished and then still takes effect. The
 * storage must be bound before SignIn, which reads from it at once.
 */
#include "Presentation/Infrastructures/Authentication/GpgAuthentication.h"

#include "Core/Infrastructures/Storage.h"
#include "Engine/Basics/Log.h"
#include "Engine/Math/Random.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Tasks/FrameWait.h"
#include "Engine/Text/Texts.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;

namespace {

constexpr auto profileKey = "WX_USER_LEADERBOARD_NAME_KEY";
constexpr auto guestNameKey = "GUEST_USER_NAME_PREFS_KEY";

}  // namespace

Task<> GpgAuthentication::Initialize() {
    co_await SignIn();
    // A restored profile does not count as a sign-in; only a successful answer sets the flag.
    FinishInitialization(_hasEverSignedIn);
}

Task<> GpgAuthentication::SignIn() {
    SocialUser = RestoreProfile();
    LogInformation("[GpgAuthentication] SignIn: Started");
    try {
        co_await WithTimeout(Authenticate(), 7);
    } catch (const TimedOut&) {  // the attempt goes on, and may still bring a player
        LogWarning("[GpgAuthentication] SignIn: no answer yet");
    }
}

Task<> GpgAuthentication::Authenticate() {
    const auto answer = co_await _platform->Authenticate();
    LogInformation("[{0}] SignIn: Status={1}", "GpgAuthentication", answer.status);
    ProcessAuthentication(answer);
}

void GpgAuthentication::ProcessAuthentication(const Services::SignInAnswer& answer) {
    if (answer.status == Services::SignInStatus::Success) {
        SocialUser = {answer.displayName, answer.playerId};
        _localPrefsStorage->SetString(profileKey, WriteJson(ToValue(SocialUser), JsonLayout::Compact));
        _hasEverSignedIn = true;
        // While Initialize is still running, it reports the success itself from the flag.
        if (IsInitializeFinished()) FinishInitialization(true);  // a later sign-in counts too
    } else {
        // A guest has the same text as name and as ID. The stored profile is left alone, so the
        // next SignIn restores it again.
        SocialUser = {GuestName(), GuestName()};
    }
    LogInformation("[GpgAuthentication] ProcessAuthentication: Finished - Usernames={0}", SocialUser.UserName);
}

Core::SocialUserProfile GpgAuthentication::RestoreProfile() const {
    const auto text = _localPrefsStorage->GetString(profileKey, "");
    // Blank text counts as no profile and is not parsed, which spares a warning on a first start.
    if (text.find_first_not_of(" \t\r\n") == std::string::npos) return {};
    try {
        return ReadStored<Core::SocialUserProfile>(text, profileKey);
    } catch (const std::exception& error) {
        LogWarning("[SocialUserProfileHelper] SocialUserProfile: Json Parse Error: {0}", error);
        // An unreadable profile is treated like a missing one: its empty ID makes GetUserId and
        // GetDisplayName fall back to the guest's name.
        return {};
    }
}

std::string GpgAuthentication::GuestName() {
    auto& preferences = Preferences::Get();
    // An empty stored name counts as none, so a new one is drawn and stored below.
    if (const auto name = preferences.GetString(guestNameKey); name && !name->empty()) return *name;
    const auto name = Texts::Get()("guest", Randomness().Integer(100000, 1000000));
    preferences.Set(guestNameKey, name);
    return name;
}

}  // namespace Larkspur::Presentation::Infrastructures
