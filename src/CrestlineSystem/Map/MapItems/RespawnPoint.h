#pragma once
// A checkpoint: a toy figure beside the road that lights up when the van's body first comes by.
#include "CrestlineSystem/Map/MapItems/MapPointGenerator.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Basics/Event.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Physics/ContactListener.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::CrestlineSystem {

/// The two pictures of a figure.
struct MoppetData {
    Engine::Asset<Engine::Sprite> activeMoppet, inactiveMoppet;
    DESCRIBE(MoppetData, activeMoppet, inactiveMoppet)
};

class RespawnPoint : public Engine::Component, public Engine::ContactListener {
public:
    Engine::Ref<Engine::SpriteRenderer> moppet;
    Engine::Ref<Engine::SpriteRenderer> glow;  // behind it, while it is lit
    Engine::Ref<Engine::ParticleSystem> effect;
    Engine::Ref<Engine::AudioSource> audioPlayer;
    std::vector<Engine::Asset<Engine::Sound>> audioClips;  // one of them is heard
    std::vector<MoppetData> normalMoppets, endlessMoppets; // each point shows the next one
    DESCRIBE(RespawnPoint, moppet, glow, effect, audioPlayer, audioClips, normalMoppets, endlessMoppets)

    void Initialize(Shared::RunType runType, int number);

    /// Once until it is placed again.
    Engine::Event<Engine::SceneObject&> onActivate;

    void OnEnabled() override { SetLit(false); }
    void OnTriggerEnter(Engine::Collider& other) override;

private:
    void SetLit(bool isLit);
    MoppetData _moppet;
    bool _isLit = false;
};

class MapRespawnPointGenerator : public MapPointGenerator<RespawnPoint, Engine::Vector3> {
public:
    /// Added to every place that a course gives.
    Engine::Vector3 offset{0, 0, 1.3f};
    DESCRIBE_DERIVED(MapRespawnPointGenerator, MapPointGenerator, offset)

    /// Before the first points are placed.
    void SetRunType(Shared::RunType runType) { _runType = runType; }
    Engine::Event<Engine::SceneObject&> onRespawnPointActivated;

protected:
    std::optional<Engine::Vector3> FindPosition(const Engine::Vector3& place) const override { return place + offset; }
    void Prepare(RespawnPoint& point, const Engine::Vector3& place) override;

private:
    Shared::RunType _runType = Shared::RunType::Normal;
};

}  // namespace Larkspur::CrestlineSystem
