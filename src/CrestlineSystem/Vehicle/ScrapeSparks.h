#pragma once
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/Rigidbody.h"

namespace Larkspur::CrestlineSystem {

/// Fly where the bodywork scrapes along the road.
class ScrapeSparks : public Engine::Component {
public:
    Engine::Ref<Engine::Rigidbody> body;
    std::vector<Engine::Ref<Engine::Collider>> bodywork;
    std::vector<Engine::Vector2> corners;  // of the body: the lowest one scrapes
    Engine::Ref<Engine::ParticleSystem> sparks;
    float leastSpeed = 2, bySpeed = 9;  // sparks a second for each unit a second
    DESCRIBE(ScrapeSparks, body, bodywork, corners, sparks, leastSpeed, bySpeed)

    void OnUpdate() override;
};

}  // namespace Larkspur::CrestlineSystem
