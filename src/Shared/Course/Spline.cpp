/*
 * Evaluates chained cubic Bezier curves and samples them into points: GetCurvePoints takes its
 * number of steps from GetCurveSegments, which divides the length that GetCurveLength measures.
 */
#include "Shared/Course/Spline.h"

namespace Larkspur::Shared {

using Engine::Vector3;

Spline::Spline(std::vector<Vector3> controlPoints) : ControlPoints(std::move(controlPoints)) {
    // One point makes zero curves; with none, size() - 1 in GetCurveCount would wrap round.
    if (ControlPoints.empty()) ControlPoints.push_back({});
}

std::array<Vector3, 4> Spline::GetCurveControlPoints(int curveIndex) const {
    // Neighbouring curves share a point: curve 0 reads 0 to 3, curve 1 reads 3 to 6.
    const auto first = static_cast<std::size_t>(curveIndex) * 3;
    return {ControlPoints.at(first), ControlPoints.at(first + 1), ControlPoints.at(first + 2), ControlPoints.at(first + 3)};
}

Vector3 Spline::GetCurvePoint(int curveIndex, float t) const {
    const auto [p0, p1, p2, p3] = GetCurveControlPoints(curveIndex);
    return GetBezierPoint(p0, p1, p2, p3, t).XY();
}

Vector3 Spline::GetBezierPoint(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t) {
    t = Engine::Clamp01(t);
    const float u = 1 - t;
    return p0 * (u * u * u) + p1 * (3 * u * u * t) + p2 * (3 * u * t * t) + p3 * (t * t * t);
}

float SplineSegmenter::GetCurveLength(const Spline& spline, int curveIndex) {
    constexpr int chords = 10;
    float length = 0;
    auto from = spline.GetCurvePoint(curveIndex, 0);
    for (int chord = 1; chord <= chords; ++chord) {
        const auto to = spline.GetCurvePoint(curveIndex, static_cast<float>(chord) / chords);
        length += (to - from).Length();
        from = to;
    }
    return length;
}

int SplineSegmenter::GetCurveSegments(const Spline& spline, int curveIndex, float segmentsLength) {
    // Rounds down, so steps come out slightly longer than asked: a length of 1.1 at 0.25 gives 4.
    // segmentsLength must be above 0.
    return static_cast<int>(GetCurveLength(spline, curveIndex) / segmentsLength);
}

std::vector<Vector3> SplineSegmenter::GetCurvePoints(const Spline& spline, int curveIndex, float segmentsLength) {
    const int count = GetCurveSegments(spline, curveIndex, segmentsLength);
    std::vector<Vector3> points;
    // Steps are even in t, not in distance. With a count of 0 the loop is skipped, so nothing
    // divides by zero.
    for (int k = 0; k < count; ++k) points.push_back(spline.GetCurvePoint(curveIndex, static_cast<float>(k) / static_cast<float>(count)));
    points.push_back(spline.GetCurvePoint(curveIndex, 1));
    return points;
}

}  // namespace Larkspur::Shared
