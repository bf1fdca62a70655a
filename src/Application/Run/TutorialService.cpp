#include "Application/Run/TutorialService.h"

#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;

void TutorialService::OnInitialize() {}

Task<bool> TutorialService::IsCosmeticTutorialPending() { return NotYet(); }
Task<> TutorialService::SetCosmeticTutorialPending(bool) { return NotYet(); }
Task<> TutorialService::CompleteCosmeticTutorial() { return NotYet(); }
Task<bool> TutorialService::GetTutorialData() { return NotYet(); }
void TutorialService::InformIntroShow() { NotYet(); }
void TutorialService::InformIntroHide() { NotYet(); }
void TutorialService::InformComic2PopupShow() { NotYet(); }
void TutorialService::InformComic2PopupOk() { NotYet(); }
void TutorialService::InformTutorialLevelStart() { NotYet(); }
void TutorialService::InformTutorialLevelFinish(int) { NotYet(); }
void TutorialService::InformTutorialLevelLose(int) { NotYet(); }
void TutorialService::InformLevelOneStart() { NotYet(); }
void TutorialService::InformLevelOneFinish(int) { NotYet(); }
void TutorialService::InformLevelOneLose(int) { NotYet(); }
void TutorialService::InformLevelTwoStart() { NotYet(); }
void TutorialService::InformLevelTwoFinish(int) { NotYet(); }
void TutorialService::InformLevelTwoLose(int) { NotYet(); }
void TutorialService::InformLevelTwoLootBoxOpen() { NotYet(); }
void TutorialService::InformLevelTwoLootBoxOk() { NotYet(); }
void TutorialService::InformLevelThreeStart() { NotYet(); }
void TutorialService::InformLevelThreeFinish(int) { NotYet(); }
void TutorialService::InformLevelThreeLose(int) { NotYet(); }
void TutorialService::InformLevelFourStart() { NotYet(); }
void TutorialService::InformBoosterTutorialStart() { NotYet(); }
void TutorialService::InformTutorialBoosterClicked() { NotYet(); }
void TutorialService::InformBoosterTutorialComplete() { NotYet(); }
Task<> TutorialService::InformDeliveryNext() { return NotYet(); }
Task<> TutorialService::InformPlayClick() { return NotYet(); }
Task<> TutorialService::InformUpgradeClick() { return NotYet(); }
Task<> TutorialService::InformUpgradeShow() { return NotYet(); }
void TutorialService::InformFirstUpgradeComplete() { NotYet(); }
void TutorialService::InformDailyRewardShow() { NotYet(); }
void TutorialService::InformDailyRewardClaim() { NotYet(); }

}  // namespace Larkspur::Application
