#include "InterfaceAdapter/Map/MapPresenter.h"

#include "Application/Rewards/LiveOpsService.h"
#include "Shared/NotYet.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Shared::NotYet;

Task<MapViewModel> MapPresenter::Fetch() { return NotYet(); }

Task<Core::LootBoxType> MapPresenter::GetNextLootBoxRewardType() { return Service<Application::LiveOpsService>().GetNextLootBoxRewardType(); }

}  // namespace Larkspur::InterfaceAdapter
