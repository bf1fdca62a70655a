#include "Presentation/UI/Home/HomeScreen.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Run/GameplayScreen.h"

namespace Larkspur::Presentation::UI {

void HomeScreen::OnInitialize() {
    playButton->onClick.Subscribe(*this, [this] {
        const int level = std::min(Model.ViewUserData.GameLevel, GameDesignConfig().LevelConfig.LevelsCount() - 1);
        Common::MvvmRepo::GetScreen<GameplayScreen>()->StartLevel(level, Model.ViewTrialVehicle).Forget();
    });
}

void HomeScreen::OnShow() {
    Common::AudioPlayer::Instance().PlayIntroMusic();
    ShowMainLayout(*Layout, {});
}

}  // namespace Larkspur::Presentation::UI
