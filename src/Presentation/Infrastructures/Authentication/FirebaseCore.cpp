/*
 * Awaits the dependency check and turns its outcome into the finished state, where nothing but
 * Available counts as success.
 */
#include "Presentation/Infrastructures/Authentication/FirebaseCore.h"

#include "Engine/Basics/Log.h"

namespace Larkspur::Presentation::Infrastructures {

Engine::Task<> FirebaseCore::Initialize() {
    bool isAvailable = false;
    try {
        const auto status = co_await _checkDependencies();
        isAvailable = status == DependencyStatus::Available;
        if (!isAvailable) Engine::LogError("Could not resolve all Firebase dependencies: {0}", status);
    } catch (const std::exception& error) {
        Engine::LogError("Failed to initialize Firebase Core : {0}", error);
    }
    // Also reached after an exception, so whoever waits for the end of initialization is released
    // either way.
    FinishInitialization(isAvailable);
}

}  // namespace Larkspur::Presentation::Infrastructures
