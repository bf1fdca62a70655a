// A level ends: its rewards, stars and progress.
#include "Application/Run/LevelService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;

Task<> LevelService::FinishLevel(int, bool, bool) { return NotYet(); }
int LevelService::NewCollectedStarsCount() const { return NotYet(); }
int LevelService::NewlyEarnedStarsCount() const { return NotYet(); }
void LevelService::SetNewlyEarnedStarsCount(int) { NotYet(); }
int LevelService::CleanDeliveryBonus() const { return NotYet(); }
bool LevelService::WasLastWinFirstClear() const { return NotYet(); }
int LevelService::CalculateCollectedStars(int, int, int) const { return NotYet(); }

}  // namespace Larkspur::Application
