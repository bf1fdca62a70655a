/*
 * Declares the booster dialog and the config with which a caller opens it. The config carries what
 * to show and the callbacks through which choices, purchases and the trial claim go back. The
 * dialog keeps its own selection between openings and reads the callbacks from the config while it
 * is open.
 */
#pragma once
#include "Common/MVVMBase/Modal.h"
#include "Core/GameDesign/ReviveConfig.h"
#include "InterfaceAdapter/Map/ViewTrialVehicle.h"
#include "InterfaceAdapter/Shop/ViewUserBooster.h"
#include "Presentation/UI/Components/Stars.h"
#include "Presentation/UI/Run/BoosterButton.h"
#include "Presentation/UI/Wardrobe/UIVehicle.h"

namespace Larkspur::Presentation::UI {

struct BoosterSelectionModalConfig : Common::ModalConfig {
    Core::GameMode GameMode = Core::GameMode::Campaign;
    // One button is made for each, in this order; price and type for a purchase are looked up here
    // again.
    std::vector<InterfaceAdapter::ViewUserBooster> Boosters;
    std::string LevelName;
    // isPlaying is true only after the play button; the boosters are passed in either case.
    std::function<void(bool isPlaying, std::vector<Shared::BoosterType> boosters)> OnUserResponse;  // when the dialog goes
    // Either may be empty; the purchase dialog then gets an empty callback for that way of paying.
    std::function<void(Shared::BoosterType, Core::GameMode)> OnBoosterAdPurchaseClick, OnBoosterCoinPurchaseClick;
    std::function<void()> OnTutorialBoosterSelected;
    /// Those selected at first. The dialog adds to the list, and the caller sees it.
    std::shared_ptr<std::vector<Shared::BoosterType>> SelectedBoosters = std::make_shared<std::vector<Shared::BoosterType>>();
    bool PreserveSelectedBoosters = false;  // keep the selection of the last opening
    // The booster hint goes first, and only while nothing is selected; the play hint takes over
    // after that.
    bool ShowBoosterTutorial = false, ShowPlayTutorial = false;

    // ---- a level
    std::string LevelTargetTime, RecordTime;  // seconds, without the unit
    // Counts from the first of starDisplays; those beyond it are turned off.
    int CollectedStarsCount = 0;

    // ---- the endless challenge
    int BestRecord = 0, LastRecord = 0;  // metres
    std::string EndlessLevelTypeText;

    InterfaceAdapter::ViewTrialVehicle ViewTrialVehicle;
    // The receiver calls answer with the outcome, and that switches between claim button and check
    // mark.
    std::function<void(std::function<void(bool isClaimed)> answer)> OnClaimTrialVehicle;
};

/// What is known of a road, and what to take along: up to three boosters.
class BoosterSelectionModal : public Common::Modal<BoosterSelectionModalConfig> {
public:
    Engine::Ref<Engine::Button> closeButton, playButton, endlessLeaderboardButton, trialVehicleClaimButton;
    Engine::Ref<Engine::SceneObject> playPokeyHand, boosterPokeyHand;
    Engine::Ref<Engine::SceneObject> boostersParent;
    Engine::Asset<Engine::Template> boosterButtonPrefab;
    Engine::Ref<Engine::SceneObject> campaignLevelStats, endlessLevelStats;
    Engine::Ref<Engine::Text> levelName, targetTimeText, recordTimeText, bestRecordLabel, lastRecordLabel, endlessLevelTypeText, trialVehicleNameText;
    // Their order is the order in which stars light up.
    std::vector<Engine::Ref<StarDisplay>> starDisplays;
    Engine::Ref<Engine::SceneObject> trialVehicleObject, checkMarkObject;
    Engine::Ref<UIVehicle> trialUIVehicle;
    DESCRIBE_DERIVED(BoosterSelectionModal, IModal, closeButton, playButton, endlessLeaderboardButton, trialVehicleClaimButton, playPokeyHand, boosterPokeyHand,
                     boostersParent, boosterButtonPrefab, campaignLevelStats, endlessLevelStats, levelName, targetTimeText, recordTimeText, bestRecordLabel,
                     lastRecordLabel, endlessLevelTypeText, trialVehicleNameText, starDisplays, trialVehicleObject, checkMarkObject, trialUIVehicle)

    void Close() override;

protected:
    void OnInitialize() override;
    void UpdateModal(const BoosterSelectionModalConfig& config) override;
    void OnHide() override;

private:
    void ShowRoad(const BoosterSelectionModalConfig& config);
    // Must run before the tutorial hands are set, as it can add to SelectedBoosters.
    void ShowBoosters(const BoosterSelectionModalConfig& config);
    void ShowTrialVehicle(const InterfaceAdapter::ViewTrialVehicle& trial);
    void ShowTrialClaimed(bool isClaimed);
    void ClaimTrialVehicle();
    void HandleBoosterSelected(Shared::BoosterType boosterType, bool isSelected);
    void HandleAddBooster(Shared::BoosterType boosterType);
    void GoToEndlessLeaderboard();

    // At most three, without repeats from clicks. It outlives the hiding, which is what
    // PreserveSelectedBoosters builds on.
    std::vector<Shared::BoosterType> _selectedBoosterTypes;
    // Matches the children of boostersParent; both are rebuilt on each update.
    std::vector<Engine::Ref<BoosterButton>> _boosterButtons;
    // Holds from the press of play to OnHide; UpdateModal clears it too.
    bool _isPlaySelected = false;
};

}  // namespace Larkspur::Presentation::UI
