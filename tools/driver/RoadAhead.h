#pragma once
// What a driver sees of the road, and where his van would go on it.
#include <vector>

#include "Engine/Math/Vectors.h"

namespace Larkspur::Tools {

class RoadAhead {
public:
    /// As it lies now: what swings or falls will be elsewhere later. Empty while a run begins.
    explicit RoadAhead(Engine::Vector2 van);

    bool IsEmpty() const { return _heights.empty(); }
    /// Holes that wheels roll over are closed. Beyond what is seen the road goes on level.
    float HeightAt(float x) const;
    float SlopeAt(float x) const;

    /// How the next seconds go for a van that drives at `speed`, or up to it.
    struct Forecast {
        bool isStopped = false;  // by a wall, most often that of a pit
        float impact = 0;        // of the hardest landing: its speed across the road
        float distance = 0;      // so far it comes
    };
    Forecast Drive(Engine::Vector2 velocity, float speed, float topSpeed) const;

    /// Until a van that flies there meets the road.
    float SecondsToLanding(Engine::Vector2 velocity) const;

private:
    float SlopeBefore(float x) const;

    Engine::Vector2 _van;  // where its wheels are
    std::vector<float> _heights;
};

}  // namespace Larkspur::Tools
