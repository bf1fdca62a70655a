#pragma once
#include "Core/GameDesign/GameDesignConfig.h"
#include "Core/User/UserData.h"

namespace Larkspur::Persistence::UserDataPatcher {

/// Brings a save up to what the present game expects. Each patch sees from the save itself whether it is needed, so it may run at every
/// start: the second time, nothing changes.
void PatchUserData(Core::UserData& userData, Core::ILevelConfig& levelConfig);

/// Only the records of levels that were won before there were any, and the highest game level.
void PatchProgressData(Core::UserData& userData, Core::ILevelConfig& levelConfig);
/// Only the levels of the car parts.
void PatchUpgradesData(Core::UserData& userData);

}  // namespace Larkspur::Persistence::UserDataPatcher
