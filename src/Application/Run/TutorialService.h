#pragma once
#include "Application/Abstraction/AppService.h"
#include "Core/Infrastructures/Analytics.h"
#include "Persistence/Repositories/UserRepository.h"

namespace Larkspur::Application {

class AnalyticsService;
class LevelService;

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
    /// True when he was given coins for it.
    Engine::Task<bool> InformUpgradeShow();
    void InformFirstUpgradeComplete();
    void InformDailyRewardShow();
    void InformDailyRewardClaim();

protected:
    void OnInitialize() override;

private:
    void ReportStep(const char* step);
    void ReportStage(Core::AnalyticsProgressionStatus status, const char* stage, std::optional<int> score = {});

    AnalyticsService* _analyticsService = nullptr;
    LevelService* _levelService = nullptr;
    Persistence::UserRepository* _userRepository = nullptr;
};

}  // namespace Larkspur::Application
