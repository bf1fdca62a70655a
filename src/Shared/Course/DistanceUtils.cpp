/*
 * Measures a vehicle's way between two points, as whole units along x or as a ratio of the
 * distance.
 */
#include "Shared/Course/DistanceUtils.h"

namespace Larkspur::Shared {

using Engine::Vector3;

// The cast drops the fraction: a target at 100, a vehicle at 90.5 and a radius of 2 leave 7.
int DistanceUtils::CalculateRemainingDistance(Vector3 targetPosition, Vector3 vehiclePosition, float carRadius) {
    return static_cast<int>(std::max(targetPosition.x - vehiclePosition.x - carRadius, 0.0f));
}

int DistanceUtils::CalculateTraveledDistance(Vector3 startPosition, Vector3 vehiclePosition, float carRadius) {
    return static_cast<int>(std::max(vehiclePosition.x - startPosition.x - carRadius, 0.0f));
}

float DistanceUtils::CalculatePositionRatio(Vector3 position, Vector3 startPosition, Vector3 endPosition) {
    const float whole = ToXY(endPosition - startPosition).Length();
    // Sorting the bounds lets the end lie left of the start.
    position.x = std::clamp(position.x, std::min(startPosition.x, endPosition.x), std::max(startPosition.x, endPosition.x));
    return whole > 0 ? ToXY(position - startPosition).Length() / whole : 0;
}

}  // namespace Larkspur::Shared
