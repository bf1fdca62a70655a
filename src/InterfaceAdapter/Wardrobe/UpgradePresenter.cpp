#include "InterfaceAdapter/Wardrobe/UpgradePresenter.h"

#include "Shared/NotYet.h"

namespace Larkspur::InterfaceAdapter {

Engine::Task<UpgradeViewModel> UpgradePresenter::Fetch() { return Shared::NotYet(); }

}  // namespace Larkspur::InterfaceAdapter
