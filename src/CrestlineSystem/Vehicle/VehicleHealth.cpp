/*
 * TrackFall keeps the greatest ground distance of a flight and turns it into damage at the first
 * grounded call, by way of ApplyDamage, which raises the events. Health starts at 0, so Reset has
 * to come first: until then the van counts as destroyed and takes no damage.
 */
#include "CrestlineSystem/Vehicle/VehicleHealth.h"

#include <algorithm>

#include "Engine/Math/Vectors.h"

namespace Larkspur::CrestlineSystem {

float VehicleHealth::Normalized() const { return maxHealth > 0 ? Engine::Clamp01(_currentHealth / maxHealth) : 0; }

void VehicleHealth::Reset() {
    _peakAirborneHeight = 0;
    _isAirborne = false;
    _currentHealth = maxHealth;
    onHealthChanged.Raise(Normalized());
}

void VehicleHealth::TrackFall(float groundedDistance, bool isGrounded) {
    // Before the peak is cleared below, as the damage comes from it.
    if (isGrounded && _isAirborne) EvaluateFallDamage();
    _peakAirborneHeight = isGrounded ? 0 : std::max(_peakAirborneHeight, groundedDistance);
    _isAirborne = !isGrounded;
}

void VehicleHealth::EvaluateFallDamage() {
    if (_peakAirborneHeight <= minFallHeight || damagePerExtraUnit <= 0) return;
    // With the defaults a fall from 9 costs (9 - 4) * 8 = 40; from 14 on the cap of 80 holds.
    const float damage = (_peakAirborneHeight - minFallHeight) * damagePerExtraUnit;
    ApplyDamage(maxDamagePerFall > 0 ? std::min(damage, maxDamagePerFall) : damage);
}

void VehicleHealth::ApplyDamage(float damage) {
    if (damage <= 0 || IsDestroyed()) return;
    _currentHealth = std::max(_currentHealth - damage, 0.0f);
    onVehicleDamaged.Raise(damage);
    onHealthChanged.Raise(Normalized());
    if (IsDestroyed()) onVehicleDestroyed.Raise();
}

}  // namespace Larkspur::CrestlineSystem
