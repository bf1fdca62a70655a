#pragma once
#include <string>

namespace Larkspur::Engine {

/// The running program's own version, such as "0.1.0". It stands in CMakeLists.txt.
const std::string& ApplicationVersion();

}  // namespace Larkspur::Engine
