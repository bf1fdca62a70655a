#pragma once
// What differs from one installation to another: keys and addresses, from assets/settings.json.
#include <string>

#include "Engine/Basics/Describe.h"

namespace Larkspur::Common {

struct Settings {
    std::string storageKey;  // protected files can only be read with the key they were written with
    std::string connectivityAddress, countryAddress;
    std::string gameServicesPrefix;  // of the passwords at the game services
    std::string supportAddress;
    std::string moreGamesAddress, gamePageAddress, makerPageAddress;  // an empty one has no button
    DESCRIBE(Settings, storageKey, connectivityAddress, countryAddress, gameServicesPrefix, supportAddress, moreGamesAddress, gamePageAddress,
             makerPageAddress)

    static const Settings& Get();
};

}  // namespace Larkspur::Common
