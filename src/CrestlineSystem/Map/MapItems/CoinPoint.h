#pragma once
// A coin above the road. It bobs until the van touches it, then rises and fades.
#include "CrestlineSystem/Map/MapItems/MapPointGenerator.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Basics/Event.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Physics/ContactListener.h"

namespace Larkspur::CrestlineSystem {

class CoinPoint : public Engine::Component, public Engine::ContactListener {
public:
    Engine::Ref<Engine::SpriteRenderer> sprite;
    Engine::Ref<Engine::AudioSource> audioPlayer;  // each coin has its own, and rings out at its own pitch
    DESCRIBE(CoinPoint, sprite, audioPlayer)

    /// It has faded.
    Engine::Event<CoinPoint&> onCollisionEntered;

    void OnEnabled() override;
    void OnUpdate() override;
    void OnTriggerEnter(Engine::Collider& other) override;

private:
    void PlaySound();

    float _time = 0;  // since it was placed, or taken
    float _heightWhenTaken = 0;
    bool _isTaken = false;
};

class MapCoinPointGenerator : public MapPointGenerator<CoinPoint, Engine::Vector3> {
public:
    DESCRIBE_DERIVED(MapCoinPointGenerator, MapPointGenerator)

    Engine::Event<> onCoinCollected;

protected:
    std::optional<Engine::Vector3> FindPosition(const Engine::Vector3& place) const override;
    void Prepare(CoinPoint& coin, const Engine::Vector3& place) override;

private:
    void OnCoinCollected(CoinPoint& coin);
};

}  // namespace Larkspur::CrestlineSystem
