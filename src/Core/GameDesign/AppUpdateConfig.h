#pragma once
#include <string>

#include "Engine/Basics/Describe.h"

namespace Larkspur::Core {

/// Whether the player should get a newer version of the game. Remote values replace the authored ones.
struct AppUpdateConfig {
    bool IsForceUpdateEnabled = false;
    bool IsSoftUpdateEnabled = false;
    std::string LatestVersion;  // "1.4", "1.4.2" or "1.4.2.7"; what follows a "-" does not count
    std::string UpdateLink;
    DESCRIBE(AppUpdateConfig, IsForceUpdateEnabled, IsSoftUpdateEnabled, LatestVersion, UpdateLink)

    bool ShouldShowSoftUpdate() const { return IsSoftUpdateEnabled && IsNewerVersionOut(); }
    bool ShouldShowForceUpdate() const { return IsForceUpdateEnabled && IsNewerVersionOut(); }

private:
    bool IsNewerVersionOut() const;
};

}  // namespace Larkspur::Core
