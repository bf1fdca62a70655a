#pragma once
// Water: lifts, slows and carries off the bodies in the trigger collider of its object.
#include "Engine/Basics/Describe.h"
#include "Engine/Math/Vectors.h"
#include "Engine/Scenes/Component.h"

namespace Larkspur::Engine {

class Collider;

class BuoyancyEffector : public Component {
public:
    /// Where the water ends, as a height in the object's space.
    float surfaceLevel = 0;
    /// Mass of one square unit of water: lighter things float.
    float density = 1;
    /// The share of its speed that a thing loses in a second while all of it is in the water.
    float linearDrag = 1, angularDrag = 1;
    /// The current pushes along an angle in degrees, now more, now less.
    float flowAngle = 0, flowMagnitude = 0, flowVariation = 0;
    DESCRIBE(BuoyancyEffector, surfaceLevel, density, linearDrag, angularDrag, flowAngle, flowMagnitude, flowVariation)

    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class PhysicsWorld;
    /// Before every physics step.
    void Push(Vector2 gravity);
};

}  // namespace Larkspur::Engine
