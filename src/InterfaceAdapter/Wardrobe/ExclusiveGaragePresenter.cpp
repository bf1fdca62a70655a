#include "InterfaceAdapter/Wardrobe/ExclusiveGaragePresenter.h"

#include "Shared/NotYet.h"

namespace Larkspur::InterfaceAdapter {

using Shared::NotYet;

void ExclusiveGaragePresenter::Initialize() { NotYet(); }

Engine::Task<ExclusiveGarageViewModel> ExclusiveGaragePresenter::Fetch() { return NotYet(); }

}  // namespace Larkspur::InterfaceAdapter
