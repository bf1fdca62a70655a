/*
 * Passes what the tutorial screens report on to TutorialService, which does the work behind every
 * call here. Most reports are plain calls that are done on return. Those whose service call is a
 * task are started and let go, so the screen goes on without waiting. The upgrade report is the
 * one that also refreshes views, through its private coroutine.
 */
#include "InterfaceAdapter/Run/TutorialController.h"

#include "Application/Run/TutorialService.h"
#include "InterfaceAdapter/Home/HomeViewModel.h"
#include "InterfaceAdapter/Home/LayoutViewModel.h"

namespace Larkspur::InterfaceAdapter {

using Application::TutorialService;

// Hands back the service's own task, so the caller can await the end of it, unlike the reports
// below.
Engine::Task<> TutorialController::CompleteCosmeticTutorial() { return Service<TutorialService>().CompleteCosmeticTutorial(); }

void TutorialController::InformIntroShow() { Service<TutorialService>().InformIntroShow(); }
void TutorialController::InformIntroHide() { Service<TutorialService>().InformIntroHide(); }
void TutorialController::InformComic2PopupShow() { Service<TutorialService>().InformComic2PopupShow(); }
void TutorialController::InformComic2PopupOk() { Service<TutorialService>().InformComic2PopupOk(); }

void TutorialController::InformBoosterTutorialStart() { Service<TutorialService>().InformBoosterTutorialStart(); }
void TutorialController::InformTutorialBoosterClicked() { Service<TutorialService>().InformTutorialBoosterClicked(); }
void TutorialController::InformBoosterTutorialComplete() { Service<TutorialService>().InformBoosterTutorialComplete(); }

// Forget lets the task run on by itself: on return the lesson's step may still be under way, and
// the caller gets no result.
void TutorialController::InformDeliveryNext() { Service<TutorialService>().InformDeliveryNext().Forget(); }
void TutorialController::InformPlayClick() { Service<TutorialService>().InformPlayClick().Forget(); }
void TutorialController::InformUpgradeClick() { Service<TutorialService>().InformUpgradeClick().Forget(); }
void TutorialController::InformUpgradeShow() { ShowHelpForUpgrade().Forget(); }
/// It may bring coins: the balance and the price know of them at once.
Engine::Task<> TutorialController::ShowHelpForUpgrade() {
    // A false answer leaves both views as they are. On true they are rebuilt after the service has
    // finished, so they read the new state.
    if (co_await Service<TutorialService>().InformUpgradeShow()) co_await UpdateViews<HomeViewModel, LayoutViewModel>();
}
void TutorialController::InformLevelTwoLootBoxOpen() { Service<TutorialService>().InformLevelTwoLootBoxOpen(); }
void TutorialController::InformLevelTwoLootBoxOk() { Service<TutorialService>().InformLevelTwoLootBoxOk(); }
void TutorialController::InformDailyRewardShow() { Service<TutorialService>().InformDailyRewardShow(); }
void TutorialController::InformDailyRewardClaim() { Service<TutorialService>().InformDailyRewardClaim(); }

}  // namespace Larkspur::InterfaceAdapter
