#include "Application/Run/StuntRewardCalculator.h"

#include "Shared/NotYet.h"

namespace Larkspur::Application {

using Shared::NotYet;

void StuntRewardCalculator::Reset() { NotYet(); }
std::vector<StuntReward> StuntRewardCalculator::Evaluate(const Shared::StuntLanding&, float, float) { return NotYet(); }

}  // namespace Larkspur::Application
