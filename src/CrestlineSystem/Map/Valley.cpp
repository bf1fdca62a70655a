/*
 * Hangs a picture behind a hole in the road. Open lays out its upper corners in the course's
 * space; Draw turns them into world space and picks the part of the picture to show from where the
 * camera stands.
 */
#include "CrestlineSystem/Map/Valley.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/SceneObject.h"
#include "Shared/Simulation/CrestlineConstants.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void Valley::Open(SceneObject& course, Vector3 from, Vector3 to, const Asset<Sprite>& picture) {
    constexpr float behindRoad = 3.6f, aboveRoad = 0.6f, behindSoil = 0.4f;  // the latter hides its two ends
    auto& valley = SceneObject::Create("Valley", &course).AddComponent<Valley>();
    valley.sortingLayer.number = SortingLayerNumber("Background");
    valley.sortingOrder = 1;  // before the hills
    // Takes off the height that the oblique view adds at this depth, so that the edge appears 0.6
    // above the lower end of the road.
    const float top = std::min(from.y, to.y) + aboveRoad - behindRoad * Shared::CrestlineConstants::CameraObliqueness;
    valley._from = {from.x - behindSoil, top, behindRoad};
    valley._to = {to.x + behindSoil, top, behindRoad};
    valley._picture = picture;
}

void Valley::Draw(Painter& painter) {
    constexpr float depth = 24, slowness = 0.18f;
    const Vector3 down{0, -depth, 0};
    const auto& course = Object().WorldMatrix();
    if (!painter.Sees(course, _from + down, _to)) return;
    const Corners corners{course.Point(_from + down), course.Point(_from), course.Point(_to), course.Point(_to + down)};
    const auto size = _picture->WorldSize();
    const auto* camera = Camera::Main();
    const float seenFrom = camera ? camera->Object().Position().x : 0;
    // When the camera moves 10 to the right, the picture slides 1.8 after it across the hole, so
    // it passes more slowly than the road.
    painter.Draw({.texture = _picture->texture.get()}, corners,
                 {(corners[1].x - seenFrom * slowness) / size.x, 0, (_to.x - _from.x) / size.x, depth / size.y});
}

}  // namespace Larkspur::CrestlineSystem
