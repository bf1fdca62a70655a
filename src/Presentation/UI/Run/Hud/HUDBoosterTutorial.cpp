/*
 * Holds the run at a tutorial point, grants a booster and lets the run go on when a booster is
 * pressed. The lesson starts only with a booster set and no other lesson under way. FinishTutorial
 * undoes the hold, after a press or when there is nothing to press.
 */
#include "Presentation/UI/Run/Hud/HUDBoosterTutorial.h"

#include "Engine/Basics/Log.h"
#include "InterfaceAdapter/Run/GameplayController.h"
#include "InterfaceAdapter/Run/TutorialController.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Common::MvvmRepo;

void HUDBoosterTutorial::OnCreated() {
    hudBoosters->OnBoosterPressed.Subscribe(*this, &HUDBoosterTutorial::FinishTutorial);
}

void HUDBoosterTutorial::OnTutorialPointReached(const std::string& id) {
    if (id == tutorialPointId && _tutorialBooster && !_isTutorialActive) StartTutorialAsync(*_tutorialBooster).Forget();
}

Task<> HUDBoosterTutorial::StartTutorialAsync(Shared::BoosterType booster) {
    auto& run = *MvvmRepo::GetController<GameplayController>();
    // Set before the first wait, so the point cannot start a second lesson while the booster is
    // being granted.
    _isTutorialActive = true;
    run.HoldForTutorial();
    boosterTutorialParent->SetActive(true);
    // A failed grant is only logged: the run is held already, and the steps below must still lead
    // to its release.
    try {
        co_await run.GrantTutorialBooster(booster);
    } catch (const std::exception& error) {
        LogError("[HUDBoosterTutorial] {0}", error);
    }
    hudBoosters->ShowBoosters(true);
    MvvmRepo::GetController<TutorialController>()->InformBoosterTutorialStart();
    if (!hudBoosters->ShowTutorialForBoosters(true)) FinishTutorial();  // nothing to press: the run must not wait for ever
}

void HUDBoosterTutorial::Restart() {
    _isTutorialActive = false;
    boosterTutorialParent->SetActive(false);
}

/// Before the booster is fired: it would find the time standing still.
void HUDBoosterTutorial::FinishTutorial() {
    // Presses outside a lesson come here, too, and must not release or report anything.
    if (!_isTutorialActive) return;
    Restart();
    hudBoosters->ShowTutorialForBoosters(false);
    MvvmRepo::GetController<GameplayController>()->ReleaseTutorialHold();
    MvvmRepo::GetController<TutorialController>()->InformBoosterTutorialComplete();
}

}  // namespace Larkspur::Presentation::UI
