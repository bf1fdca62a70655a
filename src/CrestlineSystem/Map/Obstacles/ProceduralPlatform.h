#pragma once
// The body of every platform, built to measure.
#include "CrestlineSystem/Map/Obstacles/Obstacle.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/ContactListener.h"

namespace Larkspur::CrestlineSystem {

class ProceduralPlatform : public Engine::Component, public Engine::ContactListener {
public:
    DESCRIBE(ProceduralPlatform)

    /// Its upper side lies half its height above the object.
    void UpdatePlatform(float width, float height, const Shared::MapEnvironmentData& environment);
    /// The next landing counts as the first again.
    void ResetCarInteraction() { _carLandedOnPlatform = false; }

    void OnCollisionEnter(Engine::Collider& other) override;

private:
    float HeightAboveRoad() const;
    bool _carLandedOnPlatform = false;
};

}  // namespace Larkspur::CrestlineSystem
