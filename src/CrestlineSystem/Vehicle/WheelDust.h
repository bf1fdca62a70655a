#pragma once
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Physics/Colliders.h"

namespace Larkspur::CrestlineSystem {

/// What a wheel throws up: the more it slips or speeds, the more. A wheel that lands throws up a puff.
class WheelDust : public Engine::Component {
public:
    Engine::Ref<Engine::CircleCollider> tyre;
    Engine::Ref<Engine::ParticleSystem> dust, puff;
    float rateBySlip = 6, rateBySpeed = 0.9f;  // particles a second for each unit a second
    float landingSpeed = 3.5f;                 // downwards, from which on it puffs
    DESCRIBE(WheelDust, tyre, dust, puff, rateBySlip, rateBySpeed, landingSpeed)

    void OnUpdate() override;

private:
    bool _wasGrounded = true;
    float _fallSpeed = 0;
};

}  // namespace Larkspur::CrestlineSystem
