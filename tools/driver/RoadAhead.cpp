/*
 * Samples the ground around a van with rays cast straight down, and foretells from these samples
 * how a drive or a leap would go. The constructor fills one row of heights at even distances;
 * slopes, forecasts and landing times are all read from that row through HeightAt, so many speeds
 * can be tried on the same picture without another ray. The row stays empty when no ray met
 * ground, so a caller asks IsEmpty before anything else.
 */
#include "tools/driver/RoadAhead.h"

#include <algorithm>
#include <cmath>

#include "CrestlineSystem/Vehicle/VehicleWheels.h"
#include "Engine/Physics/PhysicsWorld.h"

namespace Larkspur::Tools {
namespace {

using namespace Engine;

constexpr float spacing = 0.25f, behind = 3, farthest = 40, headroom = 4;
constexpr float gravity = 9.8f;

/// Each value becomes the best of those around it.
template <class Compare>
std::vector<float> BestAround(const std::vector<float>& values, int reach, Compare compare) {
    std::vector<float> result(values.size());
    for (int index = 0; index < std::ssize(values); ++index) {
        const auto from = values.begin() + std::max(index - reach, 0), to = values.begin() + std::min<std::ptrdiff_t>(index + reach + 1, std::ssize(values));
        result[static_cast<std::size_t>(index)] = *std::max_element(from, to, compare);
    }
    return result;
}

}  // namespace

RoadAhead::RoadAhead(Vector2 van) : _van(van) {
    constexpr float remembered = 0.05f;  // a quarter unit further on, how much less the road behind says about where to look
    float from = van.y + headroom;
    for (float x = van.x - behind; x < van.x + farthest; x += spacing) {
        const auto hit = PhysicsWorld::Current().CastRay({x, from}, {0, -1}, PhysicsWorld::Unlimited, CrestlineSystem::GroundLayers());
        if (!hit) {
            if (x < van.x) continue;
            break;  // not built yet
        }
        // Index 0 has to stand for van.x - behind. If the first hit is at van.x - 2, the four
        // places before it get the same height and the hit itself becomes number 4.
        if (_heights.empty()) _heights.resize(static_cast<std::size_t>((x - van.x + behind) / spacing), hit.point.y);
        _heights.push_back(hit.point.y);
        // The start of the next ray rises at once with a climb but sinks by no more than 0.05 a
        // sample, so behind a sudden drop it still looks from above whatever comes next.
        from = std::max(hit.point.y + headroom, from - remembered);
    }
    constexpr int halfWheel = 3;
    // First the highest of seven samples, then the lowest of seven: a gap of up to six samples,
    // 1.5 units, is filled, while a wider one keeps its full depth and bumps keep their shape.
    _heights = BestAround(BestAround(_heights, halfWheel, std::less<>()), halfWheel, std::greater<>());
}

float RoadAhead::HeightAt(float x) const {
    // The upper bound keeps index + 1 inside the row: with 172 samples the place ends at 170.999,
    // between numbers 170 and 171.
    const float place = std::clamp((x - _van.x + behind) / spacing, 0.0f, static_cast<float>(_heights.size()) - 1.001f);
    const auto index = static_cast<std::size_t>(place);
    return Lerp(_heights[index], _heights[index + 1], place - static_cast<float>(index));
}

float RoadAhead::SlopeAt(float x) const { return HeightAt(x + 0.5f) - HeightAt(x - 0.5f); }
float RoadAhead::SlopeBefore(float x) const { return 2 * (HeightAt(x) - HeightAt(x - 0.5f)); }

/// A point that rolls, and flies where the road falls away faster than it does. The rear wheel still carries it a little beyond a lip, and
/// the front wheel lands before it.
RoadAhead::Forecast RoadAhead::Drive(Vector2 velocity, float speed, float topSpeed) const {
    constexpr float step = 0.04f, horizon = 18, longest = 7;  // what it looks ahead, in units and seconds
    constexpr float pull = 1.2f, reserve = 1, brake = 6, drag = 0.3f, slopeShare = 0.7f;
    constexpr float highestStep = 0.5f, steepestLanding = 0.88f, rideHeight = 0.9f, axle = 0.9f, steadyFrom = 4;
    Forecast forecast;
    auto place = Vector2{_van.x, std::max(_van.y - rideHeight, HeightAt(_van.x))};
    bool isFlying = place.y > HeightAt(place.x) + 0.3f;
    float lift = 0, carried = 0;
    for (float time = 0; time < longest && place.x < _van.x + horizon; time += step) {
        if (!isFlying) {
            const float slope = SlopeBefore(place.x);
            const auto along = Vector2{1, slope}.Normalized();
            float now = std::max(Dot(velocity, along), 0.0f);
            const float wish = std::min(speed, topSpeed);
            now -= gravity * slopeShare * along.y * step;
            // Pulls harder the further it is below topSpeed, but never past the wish. The brake
            // works only above `speed` itself, so a van that is merely faster than topSpeed just
            // loses drag.
            if (now < wish) now = std::min(now + (pull * (topSpeed - now) + reserve) * step, wish);
            else now -= (now > speed + 0.3f ? brake : drag) * step;
            // The floor of 0.3 lets even a wished speed of 0 creep on, and keeps the division by
            // velocity.x below from meeting zero.
            velocity = along * std::max(now, 0.3f);
            lift = velocity.y > 0.14f * velocity.x ? 0.4f * Clamp01((velocity.Length() - 6) / 8) : 0;
            carried = now > steadyFrom ? axle / velocity.x : 0;
        }
        const auto next = place + velocity * step;
        const float ground = isFlying ? std::max(HeightAt(next.x), HeightAt(next.x + axle)) : HeightAt(next.x);
        const bool isEdge = isFlying && next.y < ground && SlopeAt(next.x + axle) > steepestLanding;
        if (isEdge || ground > std::max(next.y, place.y) + highestStep) {
            forecast.isStopped = true;
            break;
        }
        carried -= step;
        const float fall = carried > 0 ? 0 : gravity * (1 - lift) * step;
        if (next.y - fall * step > ground + 0.02f) {
            isFlying = true;
            velocity.y -= fall;
            place = next;
        } else {
            const auto across = Vector2{-SlopeAt(next.x + (isFlying ? axle : 0)), 1}.Normalized();
            // Only the part of the speed that points into the road counts: (10, -5) lands with 5
            // on level ground, but with 0 on a road that falls by 0.5 a unit.
            if (isFlying) forecast.impact = std::max(forecast.impact, -Dot(velocity, across));
            isFlying = false;
            place = {next.x, ground};
        }
    }
    forecast.distance = place.x - _van.x;
    return forecast;
}

float RoadAhead::SecondsToLanding(Vector2 velocity) const {
    constexpr int guesses = 4;  // the road where it will land is higher or lower than the one below
    float seconds = 0;
    for (int guess = 0; guess < guesses; ++guess) {
        // The first guess takes the road right below, each later one the road where the guess
        // before came down.
        const float above = _van.y - HeightAt(_van.x + velocity.x * seconds);
        seconds = (velocity.y + std::sqrt(std::max(velocity.y * velocity.y + 2 * gravity * above, 0.0f))) / gravity;
    }
    return seconds;
}

}  // namespace Larkspur::Tools
