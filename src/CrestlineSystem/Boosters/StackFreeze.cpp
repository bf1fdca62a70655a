/*
 * Freezes and thaws the stack along with the parcels' ice animation and the sounds.
 */
#include "CrestlineSystem/Boosters/StackFreeze.h"

namespace Larkspur::CrestlineSystem {

void StackFreeze::Activate(float) {
    // Staying inactive makes the launcher report that nothing was started.
    if (vehicle->stack->ActiveStackPackages().empty()) return;
    _isActive = true;
    vehicle->stack->FreezeStack();
    for (auto* package : vehicle->stack->ActiveStackPackages()) package->SetFreezeAnimationActive(true);
    audioPlayer->PlayOnce(startSound);
}

void StackFreeze::Deactivate() {
    // Keeps a reset before a start from thawing or sounding.
    if (!_isActive) return;
    _isActive = false;
    vehicle->stack->ThawStack(vehicle->GetVelocity());
    for (auto* package : vehicle->stack->ActiveStackPackages()) package->SetFreezeAnimationActive(false);
    audioPlayer->PlayOnce(finishSound);
}

}  // namespace Larkspur::CrestlineSystem
