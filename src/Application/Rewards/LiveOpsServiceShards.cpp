// Shards: which items get them.
#include "Application/Rewards/LiveOpsService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;

Task<std::uint32_t> LiveOpsService::GetUserResourceAmount(Core::UserSoftCurrencies softCurrencies) {
    co_return (co_await _userRepository->Load())->Resources.GetResourceAmount(softCurrencies);
}
Task<> LiveOpsService::IncreaseShardById(std::string, int) { return NotYet(); }

}  // namespace Larkspur::Application
