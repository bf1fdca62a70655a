// What waits for the player: the box on the map, the prize wheel and the ladder.
#include "Application/Shop/UserService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;

Task<> UserService::GiveLevelLootBox(Core::LootBoxType) { return NotYet(); }
Task<bool> UserService::CanUseLuckyBramble() { return NotYet(); }
Task<Core::LadderData> UserService::GetLadderData() { return NotYet(); }

}  // namespace Larkspur::Application
