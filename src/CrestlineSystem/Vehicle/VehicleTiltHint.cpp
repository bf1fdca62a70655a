/*
 * Show chooses the arrows; while there is a hint, each late update moves them to the target and
 * sets their size.
 */
#include "CrestlineSystem/Vehicle/VehicleTiltHint.h"

#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

void VehicleTiltHint::Show(Shared::TiltHint hint) {
    _hint = hint;
    clockwiseArrows->SetActive(hint == Shared::TiltHint::Clockwise);
    counterClockwiseArrows->SetActive(hint == Shared::TiltHint::CounterClockwise);
}

void VehicleTiltHint::OnLateUpdate() {
    if (_hint == Shared::TiltHint::None) return;
    // With the defaults it swings between 0.92 and 1.08, by unscaled time, so slow motion does not
    // slow the pulse.
    const float size = 1 + pulseAmount * static_cast<float>(std::sin(Engine::Time().Unscaled() * pulseSpeed));
    Object().SetPose(target->Position(), {});
    Object().SetLocalScale({size, size, 1});
}

}  // namespace Larkspur::CrestlineSystem
