#pragma once
// A checkpoint: a toy figure beside the road that lights up when the van's body first comes by.
#include "CrestlineSystem/Map/MapItems/MapPointGenerator.h"
#include "Engine/Basics/Event.h"
#include "Engine/Physics/ContactListener.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::CrestlineSystem {

class RespawnPoint : public Engine::Component, public Engine::ContactListener {
public:
    Engine::Ref<Engine::SceneObject> activeMoppet, inactiveMoppet;
    DESCRIBE(RespawnPoint, activeMoppet, inactiveMoppet)

    /// Once until it is placed again.
    Engine::Event<Engine::SceneObject&> onActivate;

    void OnEnabled() override { SetLit(false); }
    void OnTriggerEnter(Engine::Collider& other) override;

private:
    void SetLit(bool isLit);
    bool _isLit = false;
};

class MapRespawnPointGenerator : public MapPointGenerator<RespawnPoint, Engine::Vector3> {
public:
    /// Added to every place that a course gives.
    Engine::Vector3 offset{0, 0, 1.3f};
    DESCRIBE_DERIVED(MapRespawnPointGenerator, MapPointGenerator, offset)

    Engine::Event<Engine::SceneObject&> onRespawnPointActivated;

protected:
    std::optional<Engine::Vector3> FindPosition(const Engine::Vector3& place) const override { return place + offset; }
    void Prepare(RespawnPoint& point, const Engine::Vector3& place) override;
};

}  // namespace Larkspur::CrestlineSystem
