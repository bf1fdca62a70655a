#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Challenge/EndlessLeaderboardViewModel.h"

namespace Larkspur::InterfaceAdapter {

class EndlessLeaderboardPresenter : public AppPresenter<EndlessLeaderboardViewModel> {
public:
    Engine::Task<EndlessLeaderboardViewModel> Fetch() override;
    /// The last fetch has brought at least one row of the world's board.
    bool LeaderboardInitialized() const { return _leaderboardInitialized; }
    /// "01:02:03:04": days, hours, minutes and seconds.
    std::string GetEndlessTimeToFinish() const;

private:
    bool _leaderboardInitialized = false;
};

}  // namespace Larkspur::InterfaceAdapter
