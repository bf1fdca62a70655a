#pragma once
#include "Engine/Time/DateTime.h"
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Challenge/EndlessLeaderboardViewModel.h"

namespace Larkspur::InterfaceAdapter {

class EndlessLeaderboardPresenter : public AppPresenter<EndlessLeaderboardViewModel> {
public:
    Engine::Task<EndlessLeaderboardViewModel> Fetch() override;
    /// The last fetch has brought at least one row of the world's board.
    bool LeaderboardInitialized() const { return _leaderboardInitialized; }
    /// Another week has begun since the last fetch.
    bool IsOutdated() const;
    /// "01:02:03:04": days, hours, minutes and seconds.
    std::string GetEndlessTimeToFinish() const;
    /// The player has seen that he stands there: the next climb begins here.
    void RememberShownPosition(int position);

private:
    bool _leaderboardInitialized = false;
    Engine::DateTime _weekEnd;  // of the last fetch
};

}  // namespace Larkspur::InterfaceAdapter
