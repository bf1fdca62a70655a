/*
 * Samples the road ahead with rays and works out how far the picture must sink and widen to show
 * it. Look eases both values towards that goal each frame, and they return to rest when too little
 * road is found.
 */
#include "CrestlineSystem/MapCamera/RoadSight.h"

#include <array>

#include "CrestlineSystem/Map/HoleFloor.h"
#include "CrestlineSystem/Vehicle/VehicleWheels.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {
namespace {

using namespace Engine;

constexpr float spacing = 1.5f;

/// The lowest road from x on, over so many units. Holes count as if something lay across.
std::optional<float> FindLowestRoad(Vector2 van, float reach) {
    constexpr int holeWidth = 5;  // in samples
    constexpr float headroom = 12;
    std::array<float, 24> heights{};
    int count = 0;
    for (float x = van.x; x < van.x + reach && count < std::ssize(heights); x += spacing) {
        const auto hit = PhysicsWorld::Current().CastRay({x, van.y + headroom}, {0, -1}, PhysicsWorld::Unlimited, GroundLayers());
        if (!hit) break;
        heights[static_cast<std::size_t>(count++)] = hit.point.y;
    }
    // A van standing at x = 0 has a reach of 6, which gives samples at 0, 1.5, 3 and 4.5: one too
    // few, so there is no answer.
    if (count < holeWidth) return std::nullopt;
    float lowest = heights[0];
    for (int from = 0; from + holeWidth <= count; ++from) {
        const auto window = heights.begin() + from;
        // The highest of five samples stands for all of them, so a gap of up to four between two
        // stretches of road does not count as low road.
        lowest = std::min(lowest, *std::max_element(window, window + holeWidth));
    }
    return lowest;
}

}  // namespace

bool RoadSight::IsLost(Vector2 van) {
    const auto below = PhysicsWorld::Current().CastRay(van, {0, -1}, PhysicsWorld::Unlimited, LayerMask({"Road"}));
    const auto* floor = below ? below.collider->Object().GetComponent<HoleFloor>() : nullptr;
    return floor && floor->IsSunk();
}

void RoadSight::Look(Vector2 van, float speed, float middle, float size, float top) {
    constexpr float margin = 0.9f, holes = 6, quickness = 3.5f;
    float drop = 0, wanted = size;
    if (const auto lowest = FindLowestRoad(van, std::max(speed, 0.0f) * secondsAhead + holes)) {
        const float bottom = *lowest - margin;
        wanted = std::clamp((top - bottom) / 2, size, std::max(size, mostSize));
        // With the middle at 2, top 6 and bottom -4, the half height is 5 and the lower edge lies
        // at -3, so it sinks by 1. The upper edge at 7 has just that 1 to spare.
        drop = std::max(middle - wanted - bottom, 0.0f);
        drop = std::min(drop, std::max(middle + wanted - top, 0.0f));  // the stack stays in the picture
    }
    // The share follows from the time passed, so the easing takes equally long at any frame rate.
    const float share = 1 - std::exp(-quickness * Time().UnscaledFrameTime());
    _drop = Lerp(_drop, drop, share);
    // Starts from at least the present size, as _size is 0 after a restart.
    _size = Lerp(std::max(_size, size), wanted, share);
}

}  // namespace Larkspur::CrestlineSystem
