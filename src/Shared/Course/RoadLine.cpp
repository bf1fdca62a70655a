/*
 * Evaluates the road as cubic Hermite pieces, cuts valleys into it and converts it to Bezier
 * control points. HeightAt and SlopeAt find their piece through SegmentAt, and WithGap uses both
 * to join new knots to the old road. WithGap returns a new line and leaves this one unchanged.
 */
#include "Shared/Course/RoadLine.h"

namespace Larkspur::Shared {

using Engine::Vector3;

// The index of the knot that starts the piece around x, held so that a next knot exists. With
// knots at 0, 10 and 20, x = 10 gives 1, the piece to its right, and x = 20 also gives 1.
std::size_t RoadLine::SegmentAt(float x) const {
    const auto next = std::ranges::upper_bound(_knots, x, {}, &RoadKnot::x) - _knots.begin();
    return static_cast<std::size_t>(std::clamp<std::ptrdiff_t>(next, 1, std::ssize(_knots) - 1)) - 1;
}

float RoadLine::HeightAt(float x) const {
    x = std::clamp(x, Start(), End());
    const auto &from = _knots[SegmentAt(x)], &to = _knots[SegmentAt(x) + 1];
    const float length = to.x - from.x, t = (x - from.x) / length, u = 1 - t;
    // The slopes are per unit of x while t runs from 0 to 1, hence the factor length. At t = 0
    // only from.y remains, at t = 1 only to.y.
    return u * u * (1 + 2 * t) * from.y + t * t * (3 - 2 * t) * to.y + length * t * u * (u * from.slopeOut - t * to.slopeIn);
}

float RoadLine::SlopeAt(float x) const {
    if (x < Start() || x > End()) return 0;
    const auto &from = _knots[SegmentAt(x)], &to = _knots[SegmentAt(x) + 1];
    const float length = to.x - from.x, t = (x - from.x) / length;
    // The derivative of the height in HeightAt; change both together. At an inner knot it yields
    // slopeOut, since SegmentAt picks the piece to the right.
    return 6 * t * (1 - t) * (to.y - from.y) / length + (1 - t) * (1 - 3 * t) * from.slopeOut + t * (3 * t - 2) * to.slopeIn;
}

RoadLine RoadLine::WithGap(float from, float to, float depth, bool isWorn) const {
    constexpr float wallSlope = 12;
    const float nearWear = isWorn ? 1.0f : 0, farWear = isWorn ? 1.3f : 0, nearSlope = -0.6f, farSlope = 1.05f;
    const float left = HeightAt(from), right = HeightAt(to), floor = std::min(left, right) - depth;
    const float leftEdge = left + nearWear * nearSlope, rightEdge = right - farWear * farSlope;
    // A wall's width is its height / 12: a sharp gap 6 deep in level road has walls 0.5 wide, so
    // it must span more than 1 for x to keep growing.
    const float leftWall = (leftEdge - floor) / wallSlope, rightWall = (rightEdge - floor) / wallSlope;

    std::vector<RoadKnot> knots;
    for (const auto& knot : _knots) {
        if (knot.x < from) knots.push_back(knot);
    }
    knots.push_back({from, left, SlopeAt(std::nextafter(from, Start())), isWorn ? nearSlope : -wallSlope});  // as the road arrives: it may end in a kink
    if (isWorn) knots.push_back({from + nearWear, leftEdge, nearSlope, -wallSlope});
    knots.push_back({from + nearWear + leftWall, floor, -wallSlope, 0});
    knots.push_back({to - farWear - rightWall, floor, 0, wallSlope});
    if (isWorn) knots.push_back({to - farWear, rightEdge, wallSlope, farSlope});
    knots.push_back({to, right, isWorn ? farSlope : wallSlope, SlopeAt(to)});
    for (const auto& knot : _knots) {
        if (knot.x > to) knots.push_back(knot);
    }
    return RoadLine(std::move(knots));
}

std::vector<Vector3> RoadLine::ControlPoints() const {
    std::vector<Vector3> points{{_knots.front().x, _knots.front().y}};
    for (std::size_t index = 1; index < _knots.size(); ++index) {
        const auto &from = _knots[index - 1], &to = _knots[index];
        const float third = (to.x - from.x) / 3;  // so x grows evenly along the curve
        // Each piece adds three points to the first one, the 3n + 1 layout that Spline reads.
        points.insert(points.end(), {{from.x + third, from.y + from.slopeOut * third}, {to.x - third, to.y - to.slopeIn * third}, {to.x, to.y}});
    }
    return points;
}

}  // namespace Larkspur::Shared
