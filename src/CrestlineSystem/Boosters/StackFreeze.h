#pragma once
#include "CrestlineSystem/Vehicle/Vehicle.h"

namespace Larkspur::CrestlineSystem {

/// Freezes the parcels to the roof.
class StackFreeze : public Engine::Component, public IVehicleBooster {
public:
    Engine::Ref<Vehicle> vehicle;
    DESCRIBE(StackFreeze, vehicle)

    Shared::BoosterType BoosterType() const override { return Shared::BoosterType::StackFreeze; }
    bool IsActive() const override { return _isActive; }
    float Duration() const override { return 7; }
    bool HasInternalDeactivation() const override { return false; }
    void Reset() override { Deactivate(); }
    void Activate(float boosterPowerPercentage) override;
    void Deactivate() override;

private:
    bool _isActive = false;
};

}  // namespace Larkspur::CrestlineSystem
