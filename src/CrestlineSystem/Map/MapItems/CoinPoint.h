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
    DESCRIBE(CoinPoint, sprite)

    /// The van has touched it.
    Engine::Event<> onTaken;
    /// It has faded.
    Engine::Event<CoinPoint&> onCollisionEntered;

    void OnEnabled() override;
    void OnUpdate() override;
    void OnTriggerEnter(Engine::Collider& other) override;

private:
    float _time = 0;  // since it was placed, or taken
    float _heightWhenTaken = 0;
    bool _isTaken = false;
};

class MapCoinPointGenerator : public MapPointGenerator<CoinPoint, Engine::Vector3> {
public:
    Engine::Ref<Engine::AudioSource> audioPlayer;
    DESCRIBE_DERIVED(MapCoinPointGenerator, MapPointGenerator, audioPlayer)

    Engine::Event<> onCoinCollected;

protected:
    std::optional<Engine::Vector3> FindPosition(const Engine::Vector3& place) const override;
    void Prepare(CoinPoint& coin, const Engine::Vector3& place) override;

private:
    void PlayCoinSound();
    void OnCoinCollected(CoinPoint& coin);
};

}  // namespace Larkspur::CrestlineSystem
