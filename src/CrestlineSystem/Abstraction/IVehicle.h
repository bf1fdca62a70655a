#pragma once
// The van as the course and the camera see it.
#include "Engine/Basics/Event.h"
#include "Engine/Math/Vectors.h"

namespace Larkspur::CrestlineSystem {

class IVehicle {
public:
    virtual ~IVehicle() = default;

    virtual Engine::Vector3 GetPosition() const = 0;
    /// World y of the top of the stack when it was last built.
    virtual float GetStackHeight() const = 0;
    /// How far an open parachute reaches above the stack.
    virtual float GetParachuteHeight() const { return 0; }
    virtual Engine::Vector2 GetVelocity() const = 0;

    virtual void SetEngineUpgradeLevel(int level) = 0;
    virtual void SetGripUpgradeLevel(int level) = 0;
    virtual void SetSuspensionUpgradeLevel(int level) = 0;
    virtual void SetHandlingUpgradeLevel(int level) = 0;
    /// At which the top parcel breaks off.
    virtual void SetBreakForce(int force) = 0;

    /// The bottom parcel of the stack has touched the ground: the run is lost.
    Engine::Event<> onLastPackageHitFloor;
};

}  // namespace Larkspur::CrestlineSystem
