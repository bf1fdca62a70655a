/*
 * Lays out two mirrored leaves from the record and then keeps them rocking. The fixed update sets
 * the angular velocity of each hinge, and the frame update reads the resulting angles to turn the
 * cogs and hang the chains. The side is -1 for the left leaf and 1 for the right, so one formula
 * serves both.
 */
#include "CrestlineSystem/Map/Obstacles/DrawBridge.h"

namespace Larkspur::CrestlineSystem {

using Engine::Vector2;
using Engine::Vector3;

void DrawBridge::Generate() {
    const auto& record = Record();
    drawBridgeTransform->SetLocalPosition(record.drawBridgePosition);
    drawBridgeTransform->SetLocalAngle(record.drawBridgeRotation);
    const auto place = [&](const Leaf& leaf, float width, float height, float side, float startingAngle) {
        // Widths of 4 and 2 put the hinges at -3 and 3, and the leaves meet at 1. The picture is
        // scaled to the width, so the missing thickness is measured before scaling: width 3.78
        // gives size 2, and height 1 then needs 1 / 2 - 0.42 = 0.08 more.
        const float x = side * (record.leftWidth + record.rightWidth) / 2, size = width / drawnLeaf.x, thicker = height / size - drawnLeaf.y;
        auto& hinge = leaf.anchorBase->Object();
        hinge.SetLocalPosition({x, 0});
        hinge.SetLocalAngle(startingAngle);
        leaf.platform->SetSize({width, height});
        leaf.platform->SetOffset({-side * width / 2, 0});
        // The girder below the planks makes it thicker or thinner.
        const auto& sprite = *leaf.picture->sprite;
        leaf.picture->size = sprite.WorldSize() + Vector2{0, thicker};
        // The share of the added thickness above the pivot is taken off again, so that the top
        // edge stays in place and the picture grows downwards.
        leaf.picture->Object().SetLocalPosition({0, height / 2 - (1 - sprite.pivot.y) * thicker * size});
        leaf.picture->Object().SetLocalScale({size, size, 1});
        leaf.tower->SetLocalPosition({x + side * 0.4f, height / 2, leaf.tower->LocalPosition().z});
        leaf.cog->SetLocalPosition({x, leaf.cog->LocalPosition().y, leaf.cog->LocalPosition().z});
        for (auto* part : {&hinge, leaf.tower.Get(), leaf.cog.Get(), &leaf.chain->Object()}) part->SetActive(leaf.isThere);
    };
    place(left, record.leftWidth, record.leftHeight, -1, record.leftAnchorStartingRotation.z);
    place(right, record.rightWidth, record.rightHeight, 1, record.rightAnchorStartingRotation.z);
}

void DrawBridge::ManagedUpdate() {
    Obstacle::ManagedUpdate();
    for (auto* leaf : {&left, &right}) leaf->cog->SetLocalAngle(-3 * leaf->anchorBase->Object().LocalAngle());
    UpdateChain(left, Record().leftWidth, -1);
    UpdateChain(right, Record().rightWidth, 1);
}

/// From the tower's wheel to the leaf's far edge. It sags the more, the higher the leaf stands.
void DrawBridge::UpdateChain(const Leaf& leaf, float width, float side) const {
    constexpr Vector3 wheel{0.15f, 2.31f};
    constexpr float share = 0.8f, farEdge = 0.24f, slack = 3.6f;
    const auto from = leaf.tower->ToWorld({-side * wheel.x, wheel.y}), to = leaf.anchorBase->Object().ToWorld({-side * share * width, Record().leftHeight / 2 + farEdge, 0.6f});
    // The chain is taut from a distance of 3.6 on. At 2.6 the sag is 0.4, which the parabola below
    // reaches at the middle link, while both ends stay fixed.
    const float sag = std::max(0.0f, slack - (to - from).Length()) * 0.4f;
    leaf.chain->points.clear();
    constexpr int links = 10;
    for (int link = 0; link <= links; ++link) {
        const float t = static_cast<float>(link) / links;
        leaf.chain->points.push_back(Engine::Lerp(from, to, t) - Vector3{0, 4 * sag * t * (1 - t)});
    }
}

void DrawBridge::ManagedFixedUpdate() {
    const auto rock = [](Leaf& leaf, float upwards, float speed) {
        const float raised = upwards * leaf.anchorBase->Object().LocalAngle();
        // The left leaf rises with positive angles and the right one with negative, so raised
        // counts upwards for both, provided that LocalAngle is signed. A leaf that starts level
        // turns upwards in the first step.
        if (leaf.isMovingUp ? raised >= leaf.maximumRotation : raised <= 0) leaf.isMovingUp = !leaf.isMovingUp;
        leaf.anchorBase->SetAngularVelocity(leaf.isMovingUp ? upwards * speed : -upwards * speed);
    };
    rock(left, 1, Record().leftSpeed);
    rock(right, -1, Record().rightSpeed);
}

}  // namespace Larkspur::CrestlineSystem
