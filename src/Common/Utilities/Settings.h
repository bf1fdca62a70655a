#pragma once
// What differs from one installation to another: keys and addresses, from assets/settings.json.
#include <string>

#include "Engine/Basics/Describe.h"

namespace Larkspur::Common {

struct Settings {
    std::string storageKey;  // protected files can only be read with the key they were written with
    std::string connectivityAddress, countryAddress;
    std::string supportAddress;
    std::string moreGamesAddress, gamePageAddress, makerPageAddress;  // an empty one has no button
    DESCRIBE(Settings, storageKey, connectivityAddress, countryAddress, supportAddress, moreGamesAddress, gamePageAddress, makerPageAddress)

    static const Settings& Get();
};

}  // namespace Larkspur::Common
