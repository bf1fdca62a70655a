#pragma once
#include "Core/GameDesign/GameDesignConfig.h"

namespace Larkspur::Presentation::Infrastructures {

/// Makes the adapter of every outside service, hands them to each other and registers them under their ports. Starting them is left to
/// the application's start-up.
class Startup {
public:
    static void Run(const Core::GameDesignConfig& gameDesignConfig);
    /// False in the player's first session. Works before anything else has started.
    static bool HasLocalUserData();
    /// False when the player's progress does not get to the disk.
    static bool CanStoreUserData();
    /// After the first screen is ready: advertisements begin to load.
    static void RunPostProcess();
};

}  // namespace Larkspur::Presentation::Infrastructures
