#pragma once
// A run, seen from the driver's seat, from its start to the result.
//
// Every level is started here, wherever the player comes from:
//
//   MvvmRepo::GetScreen<GameplayScreen>()->StartLevel(level).Forget();
//
// Who does what: GameplayFlow leads into each start of driving, and through pauses. GameplayOutcomeFlow decides what follows a finish or a
// loss. GameplayCommands, PurchaseCommands and ReviveCommands do what was decided. What the buttons of the panels do stands in GameplayScreenPanels.cpp.
#include "Common/GameAudio/SoundTypes.h"
#include "Common/MVVMBase/Screen.h"
#include "InterfaceAdapter/Map/ViewTrialVehicle.h"
#include "InterfaceAdapter/Run/GameplayPresenter.h"
#include "Presentation/UI/Run/Hud/HudPanel.h"
#include "Presentation/UI/Run/OutroPanel.h"
#include "Presentation/UI/Run/PausePanel.h"
#include "Presentation/UI/Run/RetryPanel.h"
#include "Presentation/UI/Run/RevivePanels.h"
#include "Presentation/UI/Run/SavePowerUpPanel.h"
#include "Presentation/UI/Shop/BoosterShopPanel.h"

namespace Larkspur::Presentation::UI {

class GameplayCommands;
class GameplayFlow;
class GameplayOutcomeFlow;
class PurchaseCommands;
class ReviveCommands;

/// What came of the wish to drive.
enum class RoadStart { Driving, Refused, Failed };

class GameplayScreen : public Common::ScreenOf<InterfaceAdapter::GameplayViewModel> {
public:
    Engine::Ref<UI::HudPanel> hudPanel;
    Engine::Ref<UI::PausePanel> pausePanel;
    Engine::Ref<UI::RetryPanel> retryPanel;
    Engine::Ref<ReviveAdsPanel> reviveAdPanel;
    Engine::Ref<UI::ReviveCoinPanel> reviveCoinPanel;
    Engine::Ref<UI::OutroPanel> outroPanel;
    Engine::Ref<UI::SavePowerUpPanel> savePowerUpPanel;
    Engine::Ref<UI::BoosterShopPanel> boosterShopPanel;
    std::vector<Common::TutorialSoundType> brambleGameOverSounds;
    std::vector<Common::UISoundType> popupGameOverSounds;
    DESCRIBE_DERIVED(GameplayScreen, View, hudPanel, pausePanel, retryPanel, reviveAdPanel, reviveCoinPanel, outroPanel, savePowerUpPanel, boosterShopPanel,
                     brambleGameOverSounds, popupGameOverSounds)

    /// Covers the screen, builds the road and goes there. One start at a time: a second one is refused. So is a level that the player may not drive;
    /// then, and after an error, he stands at home and reads that the road is closed.
    Engine::Task<RoadStart> StartLevel(int levelIndex, InterfaceAdapter::ViewTrialVehicle trialVehicle = {});
    /// The same with the road of the weekly challenge, which leads to its boards.
    Engine::Task<RoadStart> StartEndlessRun();
    bool IsStartingLevel() const { return _isStartingLevel; }

    std::vector<Common::IPanel*> Panels() const override;

    // ---- for the parts that lead through the run
    GameplayFlow& Flow() const { return *_flow; }
    GameplayOutcomeFlow& Outcome() const { return *_outcome; }
    GameplayCommands& Commands() const { return *_commands; }
    ReviveCommands& Revives() const { return *_revives; }
    const InterfaceAdapter::GameplayViewModel& GetModel() const { return Model; }
    int LevelIndex() const { return Model.Info.LevelData.LevelIndex; }
    Common::ILayout& GetLayout() const { return *Layout; }
    Common::Router& GetRouter() const { return Router(); }
    InterfaceAdapter::GameplayPresenter& Presenter() { return *GetPresenter<InterfaceAdapter::GameplayPresenter>(); }
    /// The van can be driven: the run is on, the countdown over, and nothing holds the time.
    bool IsDriving();
    Engine::Task<> HideAllPanels(bool instant) const;
    void PlayRandomGameOverSounds() const;
    /// The run ends here: the time goes on, and the player stands at home.
    Engine::Task<> LeaveForHome();

    // ---- what the present run has come to
    bool IsReachedRespawnPoint = false;  // a revive has somewhere to start from
    int NumberOfShowRevives = 0;         // offers so far
    bool ShouldShowBoosterShopOnCountDown = true;
    int DriveNumber = 0;                 // grows with each start, restart, revive and end: who waits sees by it that it is no longer his turn
    void Reset();

    void OnUpdate() override;

protected:
    void OnInitialize() override;
    void OnShow() override;
    void OnHide() override;
    void UpdateView() override;

private:
    void BindPanels();
    /// Without a level: the endless road.
    Engine::Task<RoadStart> GoAndDrive(std::optional<int> levelIndex, InterfaceAdapter::ViewTrialVehicle trialVehicle);
    Engine::Task<bool> BuildRoad(std::optional<int> levelIndex, InterfaceAdapter::ViewTrialVehicle trialVehicle);

    GameplayFlow* _flow = nullptr;
    GameplayOutcomeFlow* _outcome = nullptr;
    GameplayCommands* _commands = nullptr;
    PurchaseCommands* _purchases = nullptr;
    ReviveCommands* _revives = nullptr;
    bool _isStartingLevel = false;
};

/// What leads through a run lives on the screen's object, so that its coroutines end with it.
class GameplayPart : public Engine::Component {
public:
    explicit GameplayPart(GameplayScreen& screen) : Screen(screen) {}

protected:
    GameplayScreen& Screen;

    /// Game time passes, and then the run is still as it was lost: neither begun anew nor left.
    Engine::Task<bool> StaysLostFor(double seconds);
    /// Logs what fails, and answers whether all went well.
    static Engine::Task<bool> Succeeds(std::string what, Engine::Task<> work);
    /// An answer that fails is a "no": the player must not be left in a game that stands still.
    static Engine::Task<bool> IsTrue(std::string what, Engine::Task<bool> answer);
};

}  // namespace Larkspur::Presentation::UI
