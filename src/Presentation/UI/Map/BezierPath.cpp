/*
 * Samples a cubic curve between the middles of two rectangles and keeps the points that lie in the
 * gap between them.
 */
#include "Presentation/UI/Map/BezierPath.h"

#include <cmath>

namespace Larkspur::Presentation::UI::BezierPathGenerator {

using namespace Engine;

Vector2 CalculateCubicBezierPoint(float t, Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3) {
    const float u = 1 - t;
    // The four weights add up to 1: at t = 0.5 they are 0.125, 0.375, 0.375 and 0.125.
    return p0 * (u * u * u) + p1 * (3 * u * u * t) + p2 * (3 * u * t * t) + p3 * (t * t * t);
}

void DrawCurveBetween(const Rectangle& start, const Rectangle& end, PathLine& line, const BezierSettings& settings) {
    const auto& space = line.Object();
    const auto area = line.Box().Area();  // a line counts from the lower left corner of its rectangle
    // Not their areas: these grow from nothing when the map comes.
    const auto middle = [&](const Rectangle& thing) { return space.ToLocal(thing.Object().Position()).XY() - Vector2{area.x, area.y}; };
    const auto from = middle(start), to = middle(end);
    // Dividing by the length of CurveDirection leaves only its direction to count: ends 300 apart
    // with a factor of 0.33 get arms of 99.
    const auto arm = settings.CurveDirection * ((to - from).Length() * settings.CurveFactor / settings.CurveDirection.Length());
    const float first = from.x + start.Size().x / 2 + settings.Gap, last = to.x - end.Size().x / 2 - settings.Gap;

    line.points.clear();
    for (int step = 0; step <= settings.Resolution; ++step) {
        const auto point = CalculateCubicBezierPoint(static_cast<float>(step) / static_cast<float>(settings.Resolution), from, from + arm, to - arm, to);
        // Only x is compared, so the line stays empty when the end does not lie far enough to the
        // right of the start.
        if (point.x >= first && point.x <= last) line.points.push_back(point);
    }
}

}  // namespace Larkspur::Presentation::UI::BezierPathGenerator
