// The weekly challenge.
#include "Application/Run/LevelService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;

bool LevelService::IsEndlessAvailable() const { return NotYet(); }
Task<bool> LevelService::IsEndlessRequirementSatisfied() { return NotYet(); }
Task<bool> LevelService::CanShowEndless() { return NotYet(); }
TimeSpan LevelService::GetEndlessTimeToFinish() const { return NotYet(); }
DateTime LevelService::GetEndChallengeTime() const { return NotYet(); }
Task<EndlessLeaderboardStatusDto> LevelService::GetEndlessLeaderboardStatus() { return NotYet(); }
Task<> LevelService::FinishEndlessLevel(bool) { return NotYet(); }

}  // namespace Larkspur::Application
