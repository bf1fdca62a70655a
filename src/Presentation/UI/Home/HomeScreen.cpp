#include "Presentation/UI/Home/HomeScreen.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Common/MVVMBase/Router.h"
#include "CrestlineSystem/TestDrive/TestDrive.h"
#include "Engine/Basics/Log.h"
#include "Engine/Text/Texts.h"
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Modals/LoadingModal.h"

namespace Larkspur::Presentation::UI {

using CrestlineSystem::TestDrive;

void HomeScreen::OnInitialize() {
    playButton->onClick.Subscribe(*this, [this] {
        if (!_isDriving) Drive().Forget();
    });
}

void HomeScreen::OnShow() {
    Common::AudioPlayer::Instance().PlayIntroMusic();
    ShowMainLayout(*Layout, {});
}

Engine::Task<> HomeScreen::Drive() {
    constexpr double secondsToCover = 0.5;  // until the loading picture has come and been seen
    _isDriving = true;
    auto& audio = Common::AudioPlayer::Instance();
    ShowModal<LoadingModal>(LoadingModal::Config());
    audio.PlayGamePlayMusic();
    co_await Engine::Delay(secondsToCover);
    Router().ChangeState(nullptr);
    Layout->Hide().Forget();

    auto& levels = GameDesignConfig().LevelConfig;
    const auto& level = *levels.GetLevelByIndex(_level);
    auto& drive = Engine::SceneObject::Create("TestDrive").AddComponent<TestDrive>();
    drive.course = level.MapID;
    if (const auto* stack = GameDesignConfig().StackConfig.GetStackByID(level.StackID)) drive.stack = *stack;
    drive.cosmetics = GameDesignConfig().CosmeticConfig.GetVehicleData(Core::CosmeticSet());
    drive.onReady.Subscribe(*this, [] { HideModal<LoadingModal>(); });
    auto end = TestDrive::End::Lost;
    try {
        while (end == TestDrive::End::Lost) end = co_await drive.Drive();  // until the parcels arrive, or the driver has had enough
    } catch (const std::exception& error) {
        Engine::LogError("{0} cannot be driven: {1}", level.MapID, error.what());
        SayThatItFailed();
    }
    drive.Object().Destroy();

    if (end == TestDrive::End::Finished) _level = (_level + 1) % levels.LevelsCount();
    _isDriving = false;
    Router().ChangeState<HomeScreen>();
}

void HomeScreen::SayThatItFailed() {
    const auto& texts = Engine::Texts::Get();
    HideModal<LoadingModal>();
    ShowModal<GenericErrorModal>(DynamicModalConfig{{{}, texts("drive_failed"), texts("drive_failed_body")}, {{texts("ok"), {}, ButtonStyle::Ok}}});
}

}  // namespace Larkspur::Presentation::UI
