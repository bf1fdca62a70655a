#pragma once
// The course's line, and its sampling into ground points.
#include <array>
#include <vector>

#include "Engine/Math/Vectors.h"

namespace Larkspur::Shared {

/// A chain of cubic Bezier curves; curve i goes through the control points 3i to 3i+3.
class Spline {
public:
    explicit Spline(std::vector<Engine::Vector3> controlPoints);

    std::vector<Engine::Vector3> ControlPoints;  // never empty

    int GetCurveCount() const { return static_cast<int>(ControlPoints.size() - 1) / 3; }
    /// Throws std::out_of_range beyond the last curve; so does GetCurvePoint.
    std::array<Engine::Vector3, 4> GetCurveControlPoints(int curveIndex) const;
    /// On the plane z = 0. `t` counts from 0 to 1.
    Engine::Vector3 GetCurvePoint(int curveIndex, float t) const;
    static Engine::Vector3 GetBezierPoint(Engine::Vector3 p0, Engine::Vector3 p1, Engine::Vector3 p2, Engine::Vector3 p3, float t);
};

namespace SplineSegmenter {

/// The length of ten chords.
float GetCurveLength(const Spline& spline, int curveIndex);
int GetCurveSegments(const Spline& spline, int curveIndex, float segmentsLength);
/// Points about `segmentsLength` apart, the last one exactly at the curve's end. A shorter curve gives its end alone.
std::vector<Engine::Vector3> GetCurvePoints(const Spline& spline, int curveIndex, float segmentsLength);

}  // namespace SplineSegmenter

}  // namespace Larkspur::Shared
