/*
 * Turns the decisions of a scripted driver into key presses for a run that the game itself has
 * started. Drive and Stand both go through Press to Hold, which passes on changes only, so the
 * held flags have to match what the input was last told.
 */
#include "tools/driver/HudDriver.h"

#include <utility>

#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Input/Input.h"
#include "Presentation/UI/Run/GameplayScreen.h"

namespace Larkspur::Tools {

using namespace Engine;
using CrestlineSystem::CrestlineFacade;
using Presentation::UI::GameplayScreen;

void HudDriver::Drive() {
    auto& screen = *Common::MvvmRepo::GetScreen<GameplayScreen>();
    const bool isWaitingForGas = screen.IsShown() && screen.hudPanel->hudCountdown->IsWaitingForGas();
    if (isWaitingForGas) return Press(true, false);
    if (!screen.IsDriving()) return Press(false, false);
    Hold(Key::Digit1, screen.hudPanel->hudBoosterTutorial->boosterTutorialParent->IsActive(), _isBooster);  // the lesson waits for it
    // The reference is empty before the first run and between two, so a new run gets a new driver.
    if (!_run) {
        auto* scene = MainLoop::Current().scenes.Find("CrestlineScene");
        _run = scene->Roots().front()->GetComponentInChildren<CrestlineFacade>();
        _driver.emplace(*_run, _style, _seed);
        // The callback keeps this, so the HudDriver must not move while the driver lives.
        _driver->press = [this](bool isGas, bool isBrake) { Press(isGas, isBrake); };
    }
    _driver->Drive();
}

void HudDriver::Stand() {
    constexpr float rolling = 0.6f;  // slower, and the brake would reverse
    // Without a run that Drive has found, this only releases the pedals.
    Press(false, _run && Common::MvvmRepo::GetScreen<GameplayScreen>()->IsDriving() && _run->vehicleSubsystem->Vehicle().GetVelocity().x > rolling);
}

void HudDriver::Press(bool isGas, bool isBrake) {
    Hold(Key::Right, isGas, _isGas);
    Hold(Key::Left, isBrake, _isBrake);
}

void HudDriver::Hold(Key key, bool isHeld, bool& wasHeld) {
    if (std::exchange(wasHeld, isHeld) == isHeld) return;
    auto& input = Input::Current();
    isHeld ? input.PressKey(key) : input.ReleaseKey(key);
}

}  // namespace Larkspur::Tools
