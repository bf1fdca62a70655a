#pragma once
#include "Application/Abstraction/AppService.h"

namespace Larkspur::Application {

/// Reports how far new players come, step by step, and remembers the lesson of the wardrobe.
class TutorialService : public AppService {
public:
    Engine::Task<bool> IsCosmeticTutorialPending();
    Engine::Task<> SetCosmeticTutorialPending(bool isPending);
    Engine::Task<> CompleteCosmeticTutorial();
    /// Whether home shows the lesson of the upgrades.
    Engine::Task<bool> GetTutorialData();

    // The story
    void InformIntroShow();
    void InformIntroHide();
    void InformComic2PopupShow();
    void InformComic2PopupOk();

    // The first levels: the tutorial level has the index 0
    void InformTutorialLevelStart();
    void InformTutorialLevelFinish(int finishTime);
    void InformTutorialLevelLose(int traveledDistance);
    void InformLevelOneStart();
    void InformLevelOneFinish(int finishTime);
    void InformLevelOneLose(int traveledDistance);
    void InformLevelTwoStart();
    void InformLevelTwoFinish(int finishTime);
    void InformLevelTwoLose(int traveledDistance);
    void InformLevelTwoLootBoxOpen();
    void InformLevelTwoLootBoxOk();
    void InformLevelThreeStart();
    void InformLevelThreeFinish(int finishTime);
    void InformLevelThreeLose(int traveledDistance);
    void InformLevelFourStart();
    void InformBoosterTutorialStart();
    void InformTutorialBoosterClicked();
    void InformBoosterTutorialComplete();

    // Between them
    Engine::Task<> InformDeliveryNext();
    Engine::Task<> InformPlayClick();
    Engine::Task<> InformUpgradeClick();
    Engine::Task<> InformUpgradeShow();
    void InformFirstUpgradeComplete();
    void InformDailyRewardShow();
    void InformDailyRewardClaim();

protected:
    void OnInitialize() override;
};

}  // namespace Larkspur::Application
