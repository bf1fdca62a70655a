#include "InterfaceAdapter/Settings/SettingsPresenter.h"

#include "Shared/NotYet.h"

namespace Larkspur::InterfaceAdapter {

Engine::Task<SettingsViewModel> SettingsPresenter::Fetch() { return Shared::NotYet(); }

}  // namespace Larkspur::InterfaceAdapter
