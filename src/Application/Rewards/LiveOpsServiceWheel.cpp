// The prize wheel.
#include "Application/Rewards/LiveOpsService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

Engine::Task<> LiveOpsService::AwardLuckyBrambleReward() { return Shared::NotYet(); }

}  // namespace Larkspur::Application
