#pragma once
// The distances that players see, in whole units along x.
#include "Engine/Math/Vectors.h"

namespace Larkspur::Shared::DistanceUtils {

inline constexpr float vanRadius = 2;

int CalculateRemainingDistance(Engine::Vector3 targetPosition, Engine::Vector3 vehiclePosition, float carRadius);
int CalculateTraveledDistance(Engine::Vector3 startPosition, Engine::Vector3 vehiclePosition, float carRadius);
/// Progress from start to end. Only x is kept between them: a point far above or below the line can give more than 1.
float CalculatePositionRatio(Engine::Vector3 position, Engine::Vector3 startPosition, Engine::Vector3 endPosition);
constexpr Engine::Vector3 ToXY(Engine::Vector3 vector) { return {vector.x, vector.y, 0}; }

}  // namespace Larkspur::Shared::DistanceUtils
