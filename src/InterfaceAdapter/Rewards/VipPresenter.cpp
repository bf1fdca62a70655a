#include "InterfaceAdapter/Rewards/VipPresenter.h"

#include "Shared/NotYet.h"

namespace Larkspur::InterfaceAdapter {

using Shared::NotYet;

void VipPresenter::Initialize() { NotYet(); }

Engine::Task<VipViewModel> VipPresenter::Fetch() { return NotYet(); }

}  // namespace Larkspur::InterfaceAdapter
