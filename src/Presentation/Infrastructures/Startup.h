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
    /// Where the save is kept that could not be read at this start; empty when there was none, or it could.
    static std::string FolderOfUnreadableUserData();
    /// False when the player's progress does not get to the disk.
    static bool CanStoreUserData();
    /// After the first screen is ready: advertisements begin to load.
    static void RunPostProcess();
};

}  // namespace Larkspur::Presentation::Infrastructures
