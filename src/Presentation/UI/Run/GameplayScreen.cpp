/*
 * Starts a run under cover of the loading modal, keeps what the present run has come to, and
 * passes its events on to the parts that act on them. GoAndDrive builds the road first and changes
 * the router's state only when that went well; OnShow then clears the run's state and begins the
 * intro. The presenter's state event sends a loss to _outcome and a finish to _commands. Waits
 * tell by DriveNumber, which Reset raises, whether their run is still the present one.
 */
#include "Presentation/UI/Run/GameplayScreen.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Common/MVVMBase/Router.h"
#include "Engine/Basics/Busy.h"
#include "Engine/Basics/Log.h"
#include "Engine/Graphics/ArtPages.h"
#include "Engine/Input/Input.h"
#include "Engine/Interface/Image.h"
#include "Engine/Math/Random.h"
#include "Engine/Text/Texts.h"
#include "InterfaceAdapter/Outside/AdvertisementController.h"
#include "InterfaceAdapter/Outside/CrashlyticsController.h"
#include "InterfaceAdapter/Rewards/LiveOpsController.h"
#include "InterfaceAdapter/Run/GameplayController.h"
#include "InterfaceAdapter/Run/LevelController.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Run/GameplayCommands.h"
#include "Presentation/UI/Run/GameplayFlow.h"
#include "Presentation/UI/Run/GameplayOutcomeFlow.h"
#include "Presentation/UI/Run/PurchaseCommands.h"
#include "Presentation/UI/Run/ReviveCommands.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Shared::GameplayState;

// ---- a run begins

Task<RoadStart> GameplayScreen::StartLevel(int levelIndex, ViewTrialVehicle trialVehicle) { return GoAndDrive(levelIndex, std::move(trialVehicle)); }
Task<RoadStart> GameplayScreen::StartEndlessRun() { return GoAndDrive(std::nullopt, {}); }

Task<RoadStart> GameplayScreen::GoAndDrive(std::optional<int> levelIndex, ViewTrialVehicle trialVehicle) {
    constexpr double secondsToCover = 0.25;  // until nothing is seen of the screen below
    if (_isStartingLevel || IsShown()) co_return RoadStart::Refused;  // a second tap may come late, such as by the van's way over the map
    // Nothing is awaited between the check above and this line, so two taps cannot both get past
    // it.
    const Busy busy(_isStartingLevel);
    Common::AudioPlayer::Instance().PlayGamePlayMusic();
    Layout->Hide().Forget();
    co_await ArtPage::LoadAhead(Image::TexturesOf(GetModal<LoadingModal>()->Object()));
    ShowModal<LoadingModal>(LoadingModal::Config());
    co_await Delay(secondsToCover, Clock::Unscaled);
    auto start = RoadStart::Failed;
    try {
        // A false answer means Refused, while an exception skips the assignment and leaves Failed.
        // Both end at home with the same message.
        start = co_await BuildRoad(levelIndex, std::move(trialVehicle)) ? RoadStart::Driving : RoadStart::Refused;
    } catch (const std::exception& error) {
        LogError("[GameplayScreen] {0}", error);
    }
    if (start == RoadStart::Driving) {
        Router().ChangeState<GameplayScreen>();
        // Waiting for the screen alone could last for ever if another state took its place, so the
        // router is watched as well.
        co_await WaitUntil([this] { return IsShown() || Router().Current() != this; });  // its art may take a while
        if (!IsShown()) {  // the player was led elsewhere: nobody will end this run
            co_await Attempt(GetController<GameplayController>()->StopGame());
            // The cover would otherwise stay over the place the player was led to. The answer is
            // still Driving, as the road was built.
            HideModal<LoadingModal>();
        }
        co_return start;
    }
    if (levelIndex) LogError("[GameplayScreen] Couldn't start level {0}", *levelIndex);
    else LogError("[GameplayScreen] Couldn't start the endless run");
    Router().ShowDefaultScreen();
    Layout->Show().Forget();  // home may have been there all the time
    HideModal<LoadingModal>();
    const auto& texts = Texts::Get();
    ShowModal<GenericErrorModal>(DynamicModalConfig{{{}, texts("drive_failed"), texts("drive_failed_body")}, {{texts("ok"), {}, ButtonStyle::Ok}}});
    co_return start;
}

// Without a level the endless road is played and the trial vehicle is ignored. With one, the level
// is selected before it is played, and the trial vehicle is used only if it is both available and
// unlocked; otherwise the usual campaign game starts.
Task<bool> GameplayScreen::BuildRoad(std::optional<int> levelIndex, ViewTrialVehicle trialVehicle) {
    auto& levels = *GetController<LevelController>();
    co_await _commands->RoadIsGone();
    if (!levelIndex) co_return co_await levels.PlayEndlessGame();
    levels.SetLevelAsSelected(*levelIndex);
    if (!trialVehicle.IsTrialVehicleAvailable || !trialVehicle.HasUnlockedTrial) co_return co_await levels.PlayCampaignGame();
    GetController<LiveOpsController>()->RecordTrialUsage();
    co_return co_await levels.PlayCampaignGameWithTrialVehicle(trialVehicle.TrialVehicleCosmetics);
}

// ---- the screen comes and goes

void GameplayScreen::OnInitialize() {
    _commands = &Object().AddComponent<GameplayCommands>(*this);
    _purchases = &Object().AddComponent<PurchaseCommands>(*this);
    _revives = &Object().AddComponent<ReviveCommands>(*this);
    _flow = &Object().AddComponent<GameplayFlow>(*this);
    _outcome = &Object().AddComponent<GameplayOutcomeFlow>(*this);
    BindPanels();
    auto& presenter = Presenter();
    presenter.onRespawnPointReached.Subscribe(*this, [this](Vector3) { IsReachedRespawnPoint = true; });
    presenter.onGameStateChanged.Subscribe(*this, [this](GameplayState state) {
        if (state == GameplayState::Lose) _outcome->HandleGameOverAsync().Forget();
        else if (state == GameplayState::Finished) _commands->WinGame().Forget();
    });
}

void GameplayScreen::OnShow() {
    // DriveNumber has to grow before the intro starts, or a wait from the drive before could take
    // this one for its own.
    Reset();
    GetController<CrashlyticsController>()->LogScreen("Gameplay");
    _flow->RunIntroAsync().Forget();
    GetController<AdvertisementController>()->TryShowBanner(Core::AdvertiseZones::BANNER).Forget();
}

void GameplayScreen::OnHide() {
    // Raising DriveNumber here tells waits that outlast the run that it is over. The pause is
    // lifted next, so that it does not follow the player to another screen.
    Reset();
    GetController<GameplayController>()->UnPauseGame();
    HideAllPanels(true).Forget();
}

void GameplayScreen::UpdateView() {
    hudPanel->BindModel(Model);
    boosterShopPanel->UpdatePanel(Model);
}

void GameplayScreen::Reset() {
    IsReachedRespawnPoint = false;
    NumberOfShowRevives = 0;
    ShouldShowBoosterShopOnCountDown = true;
    // The other values go back to their start, but this one must only grow. If a wait remembered 4
    // and a restart set it to 4 again, the wait would go on in the wrong run; with 5 it stops.
    ++DriveNumber;
}

Task<> GameplayScreen::LeaveForHome() {
    try {
        co_await GetController<GameplayController>()->StopGame();
    } catch (const std::exception& error) {
        LogError("[GameplayScreen] The run could not be stopped: {0}", error);
    }
    // Reached after a failed stop, too, so an error cannot keep the player in the run.
    Router().ChangeState<HomeScreen>();
}

// ---- panels and keys

std::vector<Common::IPanel*> GameplayScreen::Panels() const {
    return {reviveCoinPanel.Get(), reviveAdPanel.Get(), hudPanel.Get(), pausePanel.Get(), retryPanel.Get(), outroPanel.Get(), savePowerUpPanel.Get(), boosterShopPanel.Get()};
}

Task<> GameplayScreen::HideAllPanels(bool instant) const {
    std::vector<Task<>> hiding;
    for (auto* panel : Panels()) hiding.push_back(panel->Hide(instant));
    return WhenAll(std::move(hiding));
}

/// P does what Escape does.
void GameplayScreen::OnUpdate() {
    if (Input::Current().WasPressed(Key::P) && Common::MvvmRepo::TopView() == this) GoBack();
}

bool GameplayScreen::IsDriving() {
    return IsShown() && hudPanel->IsShown() && hudPanel->CurrentCountDownState() == CountDownState::Completed && Presenter().IsGameRunning() &&
           !Presenter().IsPaused();
}

void GameplayScreen::PlayRandomGameOverSounds() const {
    // Both lists need at least one sound, as an element is taken without asking whether there is
    // one.
    const auto choose = [](const auto& sounds) { return sounds[static_cast<std::size_t>(Randomness().Integer(static_cast<int>(sounds.size())))]; };
    auto& audio = Common::AudioPlayer::Instance();
    audio.PlayTutorialSoundEffect(choose(brambleGameOverSounds));
    audio.PlayUISoundEffect(choose(popupGameOverSounds));
}

// ---- its parts

Task<bool> GameplayPart::StaysLostFor(double seconds) {
    // Taken before the wait: a restart during it changes the number, which tells even when the new
    // run is lost again by then.
    const int drive = Screen.DriveNumber;
    co_await Delay(seconds);
    co_return Screen.IsShown() && drive == Screen.DriveNumber && !Screen.Presenter().IsGameRunning();
}

Task<bool> GameplayPart::Succeeds(std::string what, Task<> work) {
    try {
        co_await work;
        co_return true;
    } catch (const std::exception& error) {
        LogError("Failed to execute {0} command: {1}", what, error);
        co_return false;
    }
}

Task<bool> GameplayPart::IsTrue(std::string what, Task<bool> answer) {
    try {
        co_return co_await answer;
    } catch (const std::exception& error) {
        LogError("Failed to execute {0} command: {1}", what, error);
        co_return false;
    }
}

}  // namespace Larkspur::Presentation::UI
