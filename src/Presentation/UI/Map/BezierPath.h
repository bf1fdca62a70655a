#pragma once
#include "Engine/Interface/PathLine.h"

namespace Larkspur::Presentation::UI {

struct BezierSettings {
    int Resolution = 20;              // segments of a path
    float CurveFactor = 0.33f;        // length of each arm, for each pixel between the ends
    Engine::Vector2 CurveDirection{1, 0};
    float Gap = 14;                   // pixels that stay free beside what the path joins
    DESCRIBE(BezierSettings, Resolution, CurveFactor, CurveDirection, Gap)
};

/// Ways on the map.
namespace BezierPathGenerator {

Engine::Vector2 CalculateCubicBezierPoint(float t, Engine::Vector2 p0, Engine::Vector2 p1, Engine::Vector2 p2, Engine::Vector2 p3);
/// Leads a line from the middle of one thing to that of another, and leaves out what lies under them.
void DrawCurveBetween(const Engine::Rectangle& start, const Engine::Rectangle& end, Engine::PathLine& line, const BezierSettings& settings);

}  // namespace BezierPathGenerator

}  // namespace Larkspur::Presentation::UI
