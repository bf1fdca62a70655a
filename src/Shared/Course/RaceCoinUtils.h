#pragma once
#include <vector>

#include "Engine/Math/Vectors.h"

namespace Larkspur::Shared::RaceCoinUtils {

/// Where a campaign course has its coins: small groups from 40, 90, 120 and 190 units on, one above the line of control points.
std::vector<Engine::Vector3> GetCoinPositions(const std::vector<Engine::Vector3>& splinePositions);

}  // namespace Larkspur::Shared::RaceCoinUtils
