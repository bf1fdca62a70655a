/*
 * Signs the player in from an account file, and works out a first name from the system's entry for
 * the user. The two do not call each other: Authenticate takes the name given to the constructor,
 * and only when it makes a new account.
 */
#include "Services/PlatformSignIn.h"

#include <pwd.h>
#include <unistd.h>

#include <algorithm>

#include "Engine/Math/Random.h"
#include "Engine/Storage/StoredRecord.h"

namespace Larkspur::Services {

using namespace Engine;

namespace {

struct PlatformAccount {
    std::string PlayerId, DisplayName;
    DESCRIBE(PlatformAccount, PlayerId, DisplayName)
};

}  // namespace

Task<SignInAnswer> FilePlatformSignIn::Authenticate() {
    StoredRecord<PlatformAccount> account(_path);
    // An empty id means that no account is stored yet. Later sign-ins skip this, so id and name
    // stay the same.
    if (account->PlayerId.empty()) {
        *account = {NewGuid(), _playerName};
        account.Store();
    }
    co_return SignInAnswer{SignInStatus::Success, account->PlayerId, account->DisplayName};
}

std::string FirstNameFrom(const std::string& login, const std::string& description) {
    constexpr std::size_t longestName = 20;
    // "First Last,Room 4" gives "First"; without a space or comma the whole text is taken.
    const auto name = description.substr(0, description.find_first_of(", "));
    // Unsigned, because the bytes of accented UTF-8 letters can be negative as plain char and
    // would pass for control characters.
    const bool isPlain = std::ranges::none_of(name, [](unsigned char letter) { return letter < ' '; });
    // A description that repeats the login says nothing of the person.
    return name.empty() || name == login || name.size() > longestName || !isPlain ? "Driver" : name;
}

std::string FirstNameOfUser() {
    const auto* user = getpwuid(getuid());
    return user && user->pw_name && user->pw_gecos ? FirstNameFrom(user->pw_name, user->pw_gecos) : "Driver";
}

}  // namespace Larkspur::Services
