#include "Engine/Basics/ApplicationVersion.h"

namespace Larkspur::Engine {

const std::string& ApplicationVersion() {
    static const std::string version = APPLICATION_VERSION;
    return version;
}

}  // namespace Larkspur::Engine
