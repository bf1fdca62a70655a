#pragma once
// What a wheel does to the ground that it rolls on: it throws up dust and crumbs, puffs when it lands, and rumbles. Kinds of ground are
// told apart by their physics material.
#include "Engine/Audio/AudioSource.h"
#include "Engine/Basics/Event.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::CrestlineSystem {

/// What one wheel sets off on one kind of ground. It lies where the wheel touches it, along the slope.
class GroundEffects : public Engine::Component {
public:
    Engine::Ref<Engine::ParticleSystem> dust, crumbs, puff;
    Engine::Ref<Engine::AudioSource> rolling;
    float dustBySlip = 9, dustBySpeed = 1.2f, crumbsBySlip = 7;  // particles a second for each unit a second
    float loudestSpeed = 13;
    DESCRIBE(GroundEffects, dust, crumbs, puff, rolling, dustBySlip, dustBySpeed, crumbsBySlip, loudestSpeed)

    /// Once a frame. Slip is how much faster the tyre turns than the van drives: below 0 the brake holds it back.
    void Roll(float speed, float slip);
    void Land() { puff->Play(); }
    /// The wheel is in the air, or on other ground.
    void Leave();

    void OnEnabled() override;
    void OnUpdate() override;

private:
    float _loudest = 1, _loudness = 0;  // as authored; now, as a share of that
};

struct GroundKind {
    Engine::Asset<Engine::PhysicsMaterial> ground;
    Engine::Asset<Engine::Template> effects;
    DESCRIBE(GroundKind, ground, effects)
};

class WheelGround : public Engine::Component {
public:
    Engine::Ref<Engine::CircleCollider> tyre;
    std::vector<GroundKind> kinds;  // the first one also stands for ground that none of them names
    float landingSpeed = 2.5f;      // against the ground, from which on it puffs
    DESCRIBE(WheelGround, tyre, kinds, landingSpeed)

    Engine::Event<float> onLanded;  // so fast against the ground

    void OnUpdate() override;

private:
    GroundEffects& EffectsOn(const Engine::Collider& ground);

    std::vector<Engine::Ref<GroundEffects>> _effects;  // of each kind, made when the wheel first comes there
    Engine::Ref<GroundEffects> _current;
    Engine::Vector2 _velocity;  // at the last frame: touching the ground has changed it since
};

}  // namespace Larkspur::CrestlineSystem
