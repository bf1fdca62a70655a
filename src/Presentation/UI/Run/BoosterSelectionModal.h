#pragma once
#include "Core/GameDesign/ReviveConfig.h"
#include "InterfaceAdapter/Map/ViewTrialVehicle.h"
#include "InterfaceAdapter/Shop/ViewUserBooster.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct BoosterSelectionModalConfig : Common::ModalConfig {
    Core::GameMode GameMode = Core::GameMode::Campaign;
    std::vector<InterfaceAdapter::ViewUserBooster> Boosters;
    std::string LevelName;
    std::function<void(bool isPlaying, std::vector<Shared::BoosterType> boosters)> OnUserResponse;  // when the dialog goes
    std::function<void(Shared::BoosterType, Core::GameMode)> OnBoosterAdPurchaseClick, OnBoosterCoinPurchaseClick;
    std::function<void()> OnTutorialBoosterSelected;
    /// Those selected at first. The dialog adds to the list, and the caller sees it.
    std::shared_ptr<std::vector<Shared::BoosterType>> SelectedBoosters = std::make_shared<std::vector<Shared::BoosterType>>();
    bool PreserveSelectedBoosters = false;  // keep the selection of the last opening
    bool ShowBoosterTutorial = false, ShowPlayTutorial = false;

    // ---- a level
    std::string LevelTargetTime, RecordTime;  // seconds, without the unit
    int CollectedStarsCount = 0;

    // ---- the endless challenge
    int BestRecord = 0, LastRecord = 0;  // metres
    std::string EndlessLevelTypeText;

    InterfaceAdapter::ViewTrialVehicle ViewTrialVehicle;
    std::function<void(std::function<void(bool isClaimed)> answer)> OnClaimTrialVehicle;
};

/// What is known of a road, and what to take along.
struct BoosterSelectionModal : StandInModal<BoosterSelectionModalConfig> {
    DESCRIBE_DERIVED(BoosterSelectionModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
