#include "CrestlineSystem/Boosters/TurboBoost.h"

#include "Shared/Simulation/CrestlineConstants.h"

namespace Larkspur::CrestlineSystem {

void TurboBoost::OnEnabled() { vehicle->attitude.onSoftLanded.Subscribe(*this, &TurboBoost::Reset); }

void TurboBoost::Activate(float boosterPowerPercentage) {
    constexpr auto force = Shared::CrestlineConstants::TurboBoostForce;
    _force = {force.x * boosterPowerPercentage, force.y};
    _isActive = true;
    vehicle->attitude.SetTurboBoosterActive(true, glideAngle);
}

void TurboBoost::ManagedFixedUpdate() {
    if (_isActive && !_isSoftLanding) vehicle->Body().AddForce(_force);
}

void TurboBoost::Deactivate() {
    if (!_isActive || _isSoftLanding) return;
    _isSoftLanding = true;
    vehicle->attitude.SetSoftLandingActive(true);
}

void TurboBoost::Reset() {
    _isActive = _isSoftLanding = false;
    vehicle->attitude.SetSoftLandingActive(false);
    vehicle->attitude.SetTurboBoosterActive(false, 0);
}

}  // namespace Larkspur::CrestlineSystem
