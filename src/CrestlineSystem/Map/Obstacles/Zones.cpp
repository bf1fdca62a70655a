#include "CrestlineSystem/Map/Obstacles/Zones.h"

namespace Larkspur::CrestlineSystem {

void FailZone::OnTriggerEnter(Engine::Collider& other) {
    if (other.Object().tag == "Player") onEnterFailZone.Raise();
}

void TutorialPoint::OnTriggerEnter(Engine::Collider& other) {
    if (_hasTriggered || other.Object().tag != "Player") return;
    _hasTriggered = true;
    onReached.Raise(Record().TutorialId);
}

void AnalyticsReportPoint::Generate() {
    boxCollider->SetOffset(Record().triggerOffset);
    boxCollider->SetSize(Record().triggerSize);
}

void IceSurface::Generate() {
    Object().SetLocalRotation(Record().rotation.Normalized());
    iceCube->SetSize({Record().width, Record().height});
}

}  // namespace Larkspur::CrestlineSystem
