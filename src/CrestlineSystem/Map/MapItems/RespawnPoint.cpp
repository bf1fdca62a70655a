/*
 * Lights a checkpoint when a collider on the body layer first enters it, and tells the generator's
 * listeners. A point gets its pictures while it is still switched off, because being switched on
 * draws it unlit with them. Until it is switched on again, further touches do nothing.
 */
#include "CrestlineSystem/Map/MapItems/RespawnPoint.h"

#include "Engine/Animation/Animate.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Scenes/Layers.h"

namespace Larkspur::CrestlineSystem {

void RespawnPoint::OnTriggerEnter(Engine::Collider& other) {
    if (_isLit || other.Object().layer != Engine::LayerNumber("Body")) return;
    SetLit(true);
    Engine::ScaleTo(moppet->Object(), {1, 1, 1}, {.seconds = 0.4f, .ease = Engine::Ease::BackOut});
    effect->Play();
    audioPlayer->PlayOneOf(audioClips);
    onActivate.Raise(Object());
}

void RespawnPoint::Initialize(Shared::RunType runType, int number) {
    const auto& moppets = runType == Shared::RunType::Normal ? normalMoppets : endlessMoppets;
    // With three figures, number 4 shows the one at index 1.
    _moppet = moppets.at(static_cast<std::size_t>(number) % moppets.size());
}

void RespawnPoint::SetLit(bool isLit) {
    constexpr float jump = 0.7f;  // lit, it springs up from there
    _isLit = isLit;
    moppet->sprite = isLit ? _moppet.activeMoppet : _moppet.inactiveMoppet;
    moppet->Object().SetLocalScale(Engine::Vector3{1, 1, 1} * (isLit ? jump : 1));
    glow->SetEnabled(isLit);
}

void MapRespawnPointGenerator::Prepare(RespawnPoint& point, const Engine::Vector3&) {
    // The point joins Placed only after this, so the first gets number 0.
    point.Initialize(_runType, static_cast<int>(Placed().size()));
    point.onActivate.Clear();
    point.onActivate.Subscribe(*this, [this](Engine::SceneObject& object) { onRespawnPointActivated.Raise(object); });
}

}  // namespace Larkspur::CrestlineSystem
