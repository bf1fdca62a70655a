#pragma once
#include <string>

#include "Engine/Time/DateTime.h"

namespace Larkspur::Engine {

/// The running program's own version, such as "0.1.0". It stands in CMakeLists.txt.
const std::string& ApplicationVersion();
/// When it was made. A clock that shows an earlier moment is certainly wrong.
DateTime ApplicationVersionDate();

}  // namespace Larkspur::Engine
