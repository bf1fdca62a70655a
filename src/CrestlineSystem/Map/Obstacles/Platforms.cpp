/*
 * Places three kinds of platform from their records and moves two of them. The hanging one is left
 * to the physics, and its rope is redrawn between anchor and ring. The swinging one follows a
 * computed path: the fixed update steers its body along it, and the frame update draws the ropes
 * to wherever the body is.
 */
#include "CrestlineSystem/Map/Obstacles/Platforms.h"

#include "Engine/Scenes/Layers.h"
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
    constexpr float arm = 3.25f;
    ring->SetLocalPosition({ring->LocalPosition().x, Record().height / 2 + arm});
    auto& body = *platform->Object().GetComponent<Engine::Rigidbody>();
    body.SetMass(Record().mass);
    body.SetAngularDamping(Record().angularDrag);
    constexpr float lightestRoad = 100;  // what weighs less than the van does not carry it
    // The layer also decides whether a crash marker's car finds ground here, since its probe looks
    // for "Road" and "Obstacle".
    platform->Object().layer = Engine::LayerNumber(Record().mass < lightestRoad ? "Beam" : "Obstacle");
}

// Puts the existing body back without building anew. Its velocities must be cleared too, or it
// would swing on from the rest position.
void HangingPlatform::ReSetup() {
    platform->Object().SetLocalPosition(Record().platformPosition);
    platform->Object().SetLocalRotation({});
    auto& body = *platform->Object().GetComponent<Engine::Rigidbody>();
    body.SetVelocity({});
    body.SetAngularVelocity(0);
}

void HangingPlatform::ManagedUpdate() {
    Obstacle::ManagedUpdate();
    rope->points = {skyAnchor->Position(), ring->Position()};
}

void SwingingPlatform::ManagedUpdate() {
    Obstacle::ManagedUpdate();
    // They hold the far edge, so the van passes before them.
    const auto rope = [&](float x, float anchorX) -> std::vector<Engine::Vector3> {
        const Engine::Vector3 farEdge{x + 0.07f, Record().height / 2 + 0.25f};
        return {Object().ToWorld(Record().skyAnchorPosition + Engine::Vector3{anchorX, 0}), platform->Object().ToWorld(farEdge)};
    };
    constexpr float inset = 0.15f;
    leftRope->points = rope(inset - Record().width / 2, Record().leftJointXPosition);
    rightRope->points = rope(Record().width / 2 - inset, Record().rightJointXPosition);
}

void SwingingPlatform::Generate() {
    platform->Object().SetLocalPosition(SwingPosition());
    platform->UpdatePlatform(Record().width, Record().height, Environment());
}

/// A larger wait time flattens the curve near its ends, so that the platform lingers there.
Engine::Vector3 SwingingPlatform::SwingPosition() const {
    // An offset of 1 starts in the middle with phase 0, 0.5 starts at one extreme, and 0 starts in
    // the middle going the other way.
    const float phase = _currentTime * Record().speed + (1 - Record().platformStartPositionOffset) * std::numbers::pi_v<float>;
    const float swing = std::sin(phase);
    // With a maximum of 40 degrees and a swing of 0.5, a wait time of 1 gives 20 degrees and one
    // of 2 gives 40 * (1 - 0.25) = 30.
    const float angle = std::copysign(Record().maxRotationInDegrees * (1 - std::pow(1 - std::abs(swing), Record().platformEndWaitTime)), swing);
    const auto rope = Record().platformPosition - Record().skyAnchorPosition;
    return Record().skyAnchorPosition + Engine::Vector3{rope.XY().Rotated(angle), rope.z};
}

void SwingingPlatform::ManagedFixedUpdate() {
    const float step = Engine::Time().fixedStep;
    _currentTime += step;
    // Measured from where the body really is, so a deviation is made up in the next step. A way of
    // 0.1 in a step of 0.02 seconds needs a velocity of 5.
    const auto way = Object().ToWorld(SwingPosition()) - platform->Object().Position();
    platform->Object().GetComponent<Engine::Rigidbody>()->SetVelocity(way.XY() / step);
}

}  // namespace Larkspur::CrestlineSystem
