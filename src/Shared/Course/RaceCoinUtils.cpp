/*
 * Measures the line by its distance along x, chooses the size of each coin group from the total,
 * and interpolates every coin's place between the two points around it.
 */
#include "Shared/Course/RaceCoinUtils.h"

#include <array>

namespace Larkspur::Shared {

std::vector<Engine::Vector3> RaceCoinUtils::GetCoinPositions(const std::vector<Engine::Vector3>& splinePositions) {
    if (splinePositions.size() < 2) return {};
    std::vector<float> distances{0};  // along x, to each point
    for (std::size_t index = 1; index < splinePositions.size(); ++index) {
        // The absolute value keeps the distances from ever falling, which the binary search below
        // relies on.
        distances.push_back(distances.back() + std::abs(splinePositions[index].x - splinePositions[index - 1].x));
    }
    const float total = distances.back();

    constexpr std::array anchors{40.0f, 90.0f, 120.0f, 190.0f};
    // Under 150 units a course gets 6 coins, from 150 to 200 it gets 9, beyond that 12.
    const std::array counts = total < 150 ? std::array{3, 3, 0, 0} : total <= 200 ? std::array{3, 3, 3, 0} : std::array{3, 2, 4, 3};
    std::vector<Engine::Vector3> coins;
    for (std::size_t group = 0; group < anchors.size(); ++group) {
        for (int coin = 0; coin < counts[group]; ++coin) {
            const float distance = std::min(std::min(anchors[group], total) + static_cast<float>(coin), total);
            // The distance never exceeds the total, so the search always finds a point. The
            // minimum of 1 guarantees a point before it, even when the total is 0.
            const auto next = std::max<std::size_t>(1, static_cast<std::size_t>(std::ranges::lower_bound(distances, distance) - distances.begin()));
            const float length = distances[next] - distances[next - 1];
            const float share = length > 0 ? (distance - distances[next - 1]) / length : 0;
            coins.push_back(Engine::Lerp(splinePositions[next - 1], splinePositions[next], Engine::Clamp01(share)) + Engine::Vector3{0, 1, 0});
        }
    }
    return coins;
}

}  // namespace Larkspur::Shared
