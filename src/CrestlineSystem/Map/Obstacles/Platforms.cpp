#include "CrestlineSystem/Map/Obstacles/Platforms.h"

#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

void BasicPlatform::Generate() {
    platform->Object().SetLocalPosition(Record().platformPosition);
    platform->Object().SetLocalAngle(Record().platformRotation);
    platform->UpdatePlatform(Record().width, Record().height, Environment());
}

void HangingPlatform::Generate() {
    skyAnchor->SetLocalPosition(Record().skyAnchorPosition);
    platform->Object().SetLocalPosition(Record().platformPosition);
    platform->UpdatePlatform(Record().width, Record().height, Environment());
    auto& body = *platform->Object().GetComponent<Engine::Rigidbody>();
    body.SetMass(Record().mass);
    body.SetAngularDamping(Record().angularDrag);
}

void HangingPlatform::ReSetup() {
    platform->Object().SetLocalPosition(Record().platformPosition);
    platform->Object().SetLocalRotation({});
    auto& body = *platform->Object().GetComponent<Engine::Rigidbody>();
    body.SetVelocity({});
    body.SetAngularVelocity(0);
}

void SwingingPlatform::Generate() {
    const auto below = Record().platformPosition - Record().skyAnchorPosition;
    pivotPoint->Object().SetLocalPosition(Record().skyAnchorPosition);
    pivotPoint->Object().SetLocalAngle(SwingAngle());
    platform->Object().SetLocalPosition(below);
    platform->UpdatePlatform(Record().width, Record().height, Environment());
}

/// A larger wait time flattens the curve near its ends, so that the platform lingers there.
float SwingingPlatform::SwingAngle() const {
    const float phase = _currentTime * Record().speed + (1 - Record().platformStartPositionOffset) * std::numbers::pi_v<float>;
    const float swing = std::sin(phase);
    return std::copysign(Record().maxRotationInDegrees * (1 - std::pow(1 - std::abs(swing), Record().platformEndWaitTime)), swing);
}

void SwingingPlatform::ManagedFixedUpdate() {
    _currentTime += Engine::Time().fixedStep;
    pivotPoint->RotateTo(SwingAngle());
}

}  // namespace Larkspur::CrestlineSystem
