// The free box's timer, and shards that are bought or won.
#include "Application/Shop/ShopService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;

Task<bool> ShopService::IsFreeBoxReady() { return NotYet(); }
Task<TimeSpan> ShopService::GetFreeBoxReadyTime() { return NotYet(); }
Task<> ShopService::RestartFreeBoxTimer() { return NotYet(); }
Task<std::optional<Shared::SkinItems>> ShopService::ClaimSkinShardAsync(Shared::Rarity, int) { return NotYet(); }

}  // namespace Larkspur::Application
