#pragma once
#include <optional>

#include "Engine/Math/Vectors.h"

namespace Larkspur::CrestlineSystem::SurfaceDetector {

/// Where something floats above whatever one would stand on at x: the road, an obstacle, or water. None above a bottomless gap.
std::optional<Engine::Vector3> GetCorrectPosition(float positionX);

}  // namespace Larkspur::CrestlineSystem::SurfaceDetector
