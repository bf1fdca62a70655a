#include "InterfaceAdapter/Challenge/EndlessLeaderboardPresenter.h"

#include "Shared/NotYet.h"

namespace Larkspur::InterfaceAdapter {

using Shared::NotYet;

Engine::Task<EndlessLeaderboardViewModel> EndlessLeaderboardPresenter::Fetch() { return NotYet(); }

std::string EndlessLeaderboardPresenter::GetEndlessTimeToFinish() const { return NotYet(); }

}  // namespace Larkspur::InterfaceAdapter
