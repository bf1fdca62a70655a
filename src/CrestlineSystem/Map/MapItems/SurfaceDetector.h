#pragma once
#include <optional>

#include "Engine/Math/Vectors.h"

namespace Larkspur::CrestlineSystem::SurfaceDetector {

/// Where something floats above whatever one would stand on at x: the road, an obstacle, or water. None above a hole. It looks up to 100
/// units above and below a height at which the course lies.
std::optional<Engine::Vector3> GetCorrectPosition(float positionX, float courseHeight = 0);

}  // namespace Larkspur::CrestlineSystem::SurfaceDetector
