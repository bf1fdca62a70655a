#pragma once
#include "InterfaceAdapter/Challenge/EndlessLeaderboardPresenter.h"
#include "Presentation/UI/Challenge/LeaderboardList.h"
#include "Presentation/UI/MainLayout.h"

namespace Larkspur::Presentation::UI {

/// The weekly challenge: who drove how far, how long it still goes on, and the way onto the road. Whenever the player comes and has gained
/// places, his row climbs, and he hears what his place has brought.
class EndlessLeaderboardScreen : public Common::ScreenOf<InterfaceAdapter::EndlessLeaderboardViewModel> {
public:
    Engine::Ref<Engine::Button> challengeButton;  // tells what it is about
    Engine::Ref<Engine::Button> worldButton, countryButton, localButton, playButton;
    Engine::Ref<LeaderboardList> worldList, countryList, localList;
    std::vector<Engine::Ref<Engine::Text>> timerTexts;  // days, hours, minutes, seconds
    Engine::Ref<Engine::SceneObject> loadingFailed;
    DESCRIBE_DERIVED(EndlessLeaderboardScreen, View, challengeButton, worldButton, countryButton, localButton, playButton, worldList, countryList, localList, timerTexts,
                     loadingFailed)

protected:
    void OnInitialize() override;
    void OnShow() override;
    void UpdateView() override;
    Engine::Task<> PlayShowAnimation(bool instantShow) override;

private:
    enum class LeaderboardTab { World, Country, Local };
    void SwitchToTab(LeaderboardTab tab);
    /// Once a second, while the screen is there.
    Engine::Task<> UpdateTimer();
    Engine::Task<> ShowPlayer();
    Engine::Task<> ClaimUserReward(int position);

    InterfaceAdapter::EndlessLeaderboardPresenter* _presenter = nullptr;
    std::optional<Engine::Task<>> _timer;
    bool _isShowingPlayer = false;
};

}  // namespace Larkspur::Presentation::UI
