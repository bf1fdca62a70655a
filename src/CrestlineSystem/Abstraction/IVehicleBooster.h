#pragma once
#include "Shared/Simulation/CrestlineConstants.h"

namespace Larkspur::CrestlineSystem {

/// One of the four boosters, as the launcher drives it.
class IVehicleBooster {
public:
    virtual ~IVehicleBooster() = default;

    virtual Shared::BoosterType BoosterType() const = 0;
    /// It runs, or winds down.
    virtual bool IsActive() const = 0;
    /// Seconds after which the launcher ends it.
    float Duration() const { return Shared::CrestlineConstants::DurationOf(BoosterType()); }
    /// It ends by itself from here on.
    virtual bool HasInternalDeactivation() const = 0;

    /// Ends it at once and leaves nothing of it behind.
    virtual void Reset() = 0;
    /// The power is 0.1 to 1.
    virtual void Activate(float boosterPowerPercentage) = 0;
    /// Begins to end it.
    virtual void Deactivate() = 0;
};

}  // namespace Larkspur::CrestlineSystem
