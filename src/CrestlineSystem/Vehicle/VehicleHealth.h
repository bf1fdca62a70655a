#pragma once
// Falls from high up hurt the van. It drives on; the hood shows it.
#include "Engine/Basics/Describe.h"
#include "Engine/Basics/Event.h"

namespace Larkspur::CrestlineSystem {

class VehicleHealth {
public:
    float maxHealth = 100;
    float minFallHeight = 4;         // a fall from here does no harm yet
    float damagePerExtraUnit = 8;
    float maxDamagePerFall = 80;     // 0: any
    DESCRIBE(VehicleHealth, maxHealth, minFallHeight, damagePerExtraUnit, maxDamagePerFall)

    Engine::Event<float> onHealthChanged;  // 0 to 1
    Engine::Event<float> onVehicleDamaged;
    Engine::Event<> onVehicleDestroyed;

    void Reset();
    /// After each look at the ground; the end of a fall does its damage.
    void TrackFall(float groundedDistance, bool isGrounded);
    void ApplyDamage(float damage);

    float Normalized() const;
    bool IsDestroyed() const { return _currentHealth <= 0; }

private:
    void EvaluateFallDamage();

    float _currentHealth = 0, _peakAirborneHeight = 0;
    bool _isAirborne = false;
};

}  // namespace Larkspur::CrestlineSystem
