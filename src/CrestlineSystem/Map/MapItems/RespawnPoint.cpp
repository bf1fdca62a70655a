#include "CrestlineSystem/Map/MapItems/RespawnPoint.h"

#include "Engine/Physics/Colliders.h"
#include "Engine/Scenes/Layers.h"

namespace Larkspur::CrestlineSystem {

void RespawnPoint::OnTriggerEnter(Engine::Collider& other) {
    if (_isLit || other.Object().layer != Engine::LayerNumber("Body")) return;
    SetLit(true);
    onActivate.Raise(Object());
}

void RespawnPoint::SetLit(bool isLit) {
    _isLit = isLit;
    activeMoppet->SetActive(isLit);
    inactiveMoppet->SetActive(!isLit);
}

void MapRespawnPointGenerator::Prepare(RespawnPoint& point, const Engine::Vector3&) {
    point.onActivate.Clear();
    point.onActivate.Subscribe(*this, [this](Engine::SceneObject& object) { onRespawnPointActivated.Raise(object); });
}

}  // namespace Larkspur::CrestlineSystem
