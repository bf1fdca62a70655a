/*
 * Logs each calling function's name the first time it appears, remembering the names in a set that
 * lasts until the process ends.
 */
#include "Shared/NotYet.h"

#include <set>
#include <string>

#include "Engine/Basics/Log.h"

namespace Larkspur::Shared {

NotYetWritten NotYet(std::source_location operation) {
    static std::set<std::string> reported;
    if (reported.insert(operation.function_name()).second) Engine::LogInformation("Not written yet: {0}", operation.function_name());
    return {};
}

}  // namespace Larkspur::Shared
