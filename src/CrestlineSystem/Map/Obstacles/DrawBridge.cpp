#include "CrestlineSystem/Map/Obstacles/DrawBridge.h"

namespace Larkspur::CrestlineSystem {

void DrawBridge::Generate() {
    const auto& record = Record();
    drawBridgeTransform->SetLocalPosition(record.drawBridgePosition);
    drawBridgeTransform->SetLocalAngle(record.drawBridgeRotation);
    const auto place = [&](const Leaf& leaf, float width, float height, float side, float startingAngle) {
        auto& hinge = leaf.anchorBase->Object();
        hinge.SetLocalPosition({side * (record.leftWidth + record.rightWidth) / 2, 0});
        hinge.SetLocalAngle(startingAngle);
        leaf.platform->SetSize({width, height});
        leaf.platform->SetOffset({-side * width / 2, 0});
    };
    place(left, record.leftWidth, record.leftHeight, -1, record.leftAnchorStartingRotation.z);
    place(right, record.rightWidth, record.rightHeight, 1, record.rightAnchorStartingRotation.z);
}

void DrawBridge::ManagedUpdate() {
    Obstacle::ManagedUpdate();
    const auto turnAtItsLimits = [](Leaf& leaf, float upwards) {
        const float raised = upwards * leaf.anchorBase->Object().LocalAngle();
        if (leaf.isMovingUp ? raised >= leaf.maximumRotation : raised <= 0) leaf.isMovingUp = !leaf.isMovingUp;
    };
    turnAtItsLimits(left, 1);
    turnAtItsLimits(right, -1);
}

void DrawBridge::ManagedFixedUpdate() {
    left.anchorBase->SetAngularVelocity(left.isMovingUp ? Record().leftSpeed : -Record().leftSpeed);
    right.anchorBase->SetAngularVelocity(right.isMovingUp ? -Record().rightSpeed : Record().rightSpeed);
}

}  // namespace Larkspur::CrestlineSystem
