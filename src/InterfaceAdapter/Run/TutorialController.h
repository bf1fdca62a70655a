#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"

namespace Larkspur::InterfaceAdapter {

/// Hears how far new players come with the lessons of the first levels.
class TutorialController : public AppController {
public:
    Engine::Task<> CompleteCosmeticTutorial();

    // The story
    void InformIntroShow();
    void InformIntroHide();
    void InformComic2PopupShow();
    void InformComic2PopupOk();

    // On the road
    void InformBoosterTutorialStart();
    void InformTutorialBoosterClicked();
    void InformBoosterTutorialComplete();

    // Between the first levels
    void InformDeliveryNext();
    void InformPlayClick();
    void InformUpgradeClick();
    void InformUpgradeShow();
    void InformLevelTwoLootBoxOpen();
    void InformLevelTwoLootBoxOk();
    void InformDailyRewardShow();
    void InformDailyRewardClaim();

private:
    Engine::Task<> ShowHelpForUpgrade();
};

}  // namespace Larkspur::InterfaceAdapter
