#include "Presentation/UI/Run/GameplayFlow.h"

#include <utility>

#include "Common/GameAudio/AudioPlayer.h"
#include "Engine/Graphics/ArtPages.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Scenes/MainLoop.h"
#include "InterfaceAdapter/Run/GameplayController.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Outside/FilmScreen.h"
#include "Presentation/UI/Rewards/LootBoxModal.h"
#include "Presentation/UI/Run/GameplayCommands.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Common::MvvmRepo;
using InterfaceAdapter::GameplayController;

/// Nobody drives a window that lies behind another one.
void GameplayFlow::OnCreated() {
    MainLoop::Current().onFocusChanged.Subscribe(*this, [this](bool hasFocus) {
        _isPlayerAway = !hasFocus;
        if (_isPlayerAway && Screen.IsDriving()) PauseAsync().Forget();
    });
}

Task<> GameplayFlow::RunIntroAsync() {
    const int drive = ++Screen.DriveNumber;
    const auto isOver = [this, drive] { return drive != Screen.DriveNumber || !Screen.IsShown(); };
    co_await NextFrame();
    co_await Screen.HideAllPanels(true);
    if (const auto* road = Camera::Main()) co_await ArtPage::LoadAhead(Renderer::TexturesOf(*road));  // before it is uncovered
    if (MvvmRepo::GetModal<LoadingModal>()->IsShown()) co_await ArtPage::GiveMemoryBack();
    if (isOver()) co_return;
    Screen.GetLayout().Hide(true).Forget();
    MvvmRepo::GetModal<LoadingModal>()->Hide().Forget();

    co_await TryShowBoosterShop();
    co_await MvvmRepo::UpdateViews<InterfaceAdapter::GameplayViewModel>();  // boosters were bought, sounds switched off during a pause
    if (Screen.NumberOfShowRevives == 0) co_await Screen.Commands().ShowEndlessTutorial();
    if (isOver()) co_return;
    const auto& ways = Screen.GetModel().UI.PausePanel;
    Screen.pausePanel->InitializeData(ways);
    Screen.retryPanel->InitializeData(ways.IsHomeEnabled, Screen.GetModel().Info.MoppetPositions);
    Common::AudioPlayer::Instance().PlayGamePlayMusic();
    co_await Screen.hudPanel->Show(true);
}

/// At most once before each run, and never after a revive.
Task<> GameplayFlow::TryShowBoosterShop() {
    if (!std::exchange(Screen.ShouldShowBoosterShopOnCountDown, false)) co_return;
    if (!Screen.GetModel().BoosterShopInfo.CanShowBoosterShop) co_return;
    co_await Screen.boosterShopPanel->Show();
    co_await WaitUntil([this] { return !Screen.boosterShopPanel->IsShown(); });
}

Task<> GameplayFlow::PauseAsync() {
    MvvmRepo::GetController<GameplayController>()->PauseGame();
    return Screen.pausePanel->Show(true);
}

Task<> GameplayFlow::ResumeAsync() {
    MvvmRepo::GetController<GameplayController>()->UnPauseGame();
    return Screen.hudPanel->Show(true);
}

/// The film for a free box may still play, or the box lie above the road: it opens a moment after the tap, time enough to tap Play as well.
Task<> GameplayFlow::StartDriving() {
    co_await ResumeAsync();
    const bool isRoadCovered = FilmScreen::IsOpen() || MvvmRepo::GetModal<LootBoxModal>()->IsShown();
    if (_isPlayerAway || isRoadCovered) co_await PauseAsync();
}

}  // namespace Larkspur::Presentation::UI
