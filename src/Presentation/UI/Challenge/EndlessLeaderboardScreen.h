#pragma once
#include "InterfaceAdapter/Challenge/EndlessLeaderboardViewModel.h"
#include "Presentation/UI/MainLayout.h"

namespace Larkspur::Presentation::UI {

/// Who drove farthest this week.
class EndlessLeaderboardScreen : public Common::ScreenOf<InterfaceAdapter::EndlessLeaderboardViewModel> {
public:
    DESCRIBE_DERIVED(EndlessLeaderboardScreen, View)

protected:
    void OnShow() override { ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton, .Title = "title_leaderboard"}); }
    void UpdateView() override {}
};

}  // namespace Larkspur::Presentation::UI
