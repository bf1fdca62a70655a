/*
 * Starts a test drive from the play button and returns to the home screen when it is over. Drive
 * runs as a task that nobody awaits, so _isDriving keeps a second tap from starting another. The
 * level index lives in the screen and carries over from one drive to the next.
 */
#include "Presentation/UI/Screens/HomeScreen.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Common/MVVMBase/Router.h"
#include "CrestlineSystem/TestDrive/TestDrive.h"

namespace Larkspur::Presentation::UI {

using CrestlineSystem::TestDrive;

void HomeScreen::OnInitialize() {
    playButton->onClick.Subscribe(*this, [this] {
        if (!_isDriving) Drive().Forget();
    });
}

void HomeScreen::OnShow() { Common::AudioPlayer::Instance().PlayIntroMusic(); }

Engine::Task<> HomeScreen::Drive() {
    _isDriving = true;
    auto& audio = Common::AudioPlayer::Instance();
    audio.PlayUISoundEffect(Common::UISoundType::GenericPositiveButton);
    audio.PlayGamePlayMusic();
    Router().ChangeState(nullptr);

    auto& levels = GameDesignConfig().LevelConfig;
    const auto& level = *levels.GetLevelByIndex(_level);
    auto& drive = Engine::SceneObject::Create("TestDrive").AddComponent<TestDrive>();
    drive.course = level.MapID;
    // If the ID has no entry, the drive keeps the stack it was created with.
    if (const auto* stack = GameDesignConfig().StackConfig.GetStackByID(level.StackID)) drive.stack = *stack;
    drive.cosmetics = GameDesignConfig().CosmeticConfig.GetVehicleData(Core::CosmeticSet());
    // Starting out as Lost makes the loop run at least once; each retry uses the same drive
    // object.
    auto end = TestDrive::End::Lost;
    while (end == TestDrive::End::Lost) end = co_await drive.Drive();  // until the parcels arrive, or the driver has had enough
    drive.Object().Destroy();

    // Only a finished drive moves on, and the last level is followed by the first: of five levels,
    // index 4 leads to 0.
    if (end == TestDrive::End::Finished) _level = (_level + 1) % levels.LevelsCount();
    _isDriving = false;
    Router().ChangeState<HomeScreen>();
}

}  // namespace Larkspur::Presentation::UI
