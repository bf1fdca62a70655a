#pragma once
// The road as authors write it: knots from left to right, a smooth line through them.
#include <vector>

#include "Engine/Math/Vectors.h"

namespace Larkspur::Shared {

/// A point of the road. Where its two slopes differ, the road has a kink.
struct RoadKnot {
    float x = 0, y = 0, slopeIn = 0, slopeOut = 0;
    friend bool operator==(RoadKnot, RoadKnot) = default;
};

/// Between two knots the height is a cubic of x, so there is exactly one height everywhere and no overhang.
class RoadLine {
public:
    /// At least two knots; x grows.
    explicit RoadLine(std::vector<RoadKnot> knots) : _knots(std::move(knots)) {}

    const std::vector<RoadKnot>& Knots() const { return _knots; }
    float Start() const { return _knots.front().x; }
    float End() const { return _knots.back().x; }

    /// Beyond its ends the road goes on level.
    float HeightAt(float x) const;
    float SlopeAt(float x) const;
    Engine::Vector3 PointAt(float x) const { return {x, HeightAt(x)}; }

    /// The same road with a valley of steep walls from one x to the other, its floor so far below the lower edge. Knots in between go.
    /// Over a worn edge a van whose rear wheels have landed just short of it still climbs out.
    RoadLine WithGap(float from, float to, float depth, bool isWorn) const;

    /// As a chain of Bezier curves, one between two knots.
    std::vector<Engine::Vector3> ControlPoints() const;

private:
    std::size_t SegmentAt(float x) const;
    std::vector<RoadKnot> _knots;
};

}  // namespace Larkspur::Shared
