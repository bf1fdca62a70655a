/*
 * Turns two macros into a version string made once and a date parsed at each call.
 */
#include "Engine/Basics/ApplicationVersion.h"

namespace Larkspur::Engine {

const std::string& ApplicationVersion() {
    static const std::string version = APPLICATION_VERSION;
    return version;
}

DateTime ApplicationVersionDate() { return DateTime::Parse(APPLICATION_VERSION_DATE).value(); }

}  // namespace Larkspur::Engine
