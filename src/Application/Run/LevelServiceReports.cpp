// What follows a level: reports, achievements and the slot machine.
#include "Application/Run/LevelService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using Shared::NotYet;

bool LevelService::ShouldReturnHomeAfterLevel(int) const { return NotYet(); }
std::vector<Core::SlotItemConfig> LevelService::GetSlotMachineItems(int) const { return NotYet(); }

}  // namespace Larkspur::Application
