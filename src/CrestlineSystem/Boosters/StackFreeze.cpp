#include "CrestlineSystem/Boosters/StackFreeze.h"

namespace Larkspur::CrestlineSystem {

void StackFreeze::Activate(float) {
    if (vehicle->stack->ActiveStackPackages().empty()) return;
    _isActive = true;
    vehicle->stack->FreezeStack();
}

void StackFreeze::Deactivate() {
    if (!_isActive) return;
    _isActive = false;
    vehicle->stack->ThawStack(vehicle->GetVelocity());
}

}  // namespace Larkspur::CrestlineSystem
