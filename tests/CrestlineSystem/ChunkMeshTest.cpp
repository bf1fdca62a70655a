/*
 * Checks the ground mesh under a road: where the road counts as broken by a gap, and whether the
 * soil below it is closed. Gaps are found on the points of the whole road, then each chunk is
 * meshed with that same list. The second test looks for slits by asking for single points whether
 * a triangle of any chunk covers them.
 */
#include <gtest/gtest.h>

#include "CrestlineSystem/Map/ChunkMeshUtilities.h"
#include "Shared/Course/CourseFile.h"
#include "Shared/Course/Spline.h"

namespace Larkspur::CrestlineSystem {
namespace {

using Engine::Vector3;

TEST(ChunkMesh, FindsGapsButNoCliffs) {
    const std::pair<std::vector<Vector3>, std::vector<GroundGap>> table[] = {
        {{{0, 0}, {4, 6}, {8, 0}}, {}},                                                         // 56 degrees can be driven
        {{{0, 0}, {1, -4}, {5, -4}, {6, 0}, {9, 0}}, {{0, 6}}},
        {{{0, 0}, {1, -4}, {9, -4}}, {}},                                                       // a cliff
        {{{0, 0}, {1, -4}, {9, -4}, {10, -8}, {12, -8}, {13, -6}, {14, -4}, {20, -4}}, {{9, 14}}},  // a cliff, then a gap
        {{{0, 0}, {1, -4}, {2, 0}, {5, 0}, {6, -3}, {7, 1}}, {{0, 2}, {5, 7}}},
    };
    for (const auto& [points, gaps] : table) EXPECT_EQ(ChunkMeshUtilities::FindGaps(points), gaps) << "road of " << points.size() << " points";
}

/// The soil must cover everything below the road, from chunk to chunk, whatever the road does: a slit would show the sky.
TEST(ChunkMesh, CoversTheGroundWithoutSlits) {
    const auto document = Engine::ParseJson(R"({"road": [{"spine": [[18, 0], [40, 6], [60, 1], [150, 1]], "gaps": [{"at": [66, 76]}],
                                                          "obstacles": [{"type": "Bridge", "at": [66, 76]}]}]})", "");
    const auto course = Shared::CompileCourse(document, "", "");
    const Shared::Spline spline(course->splineData.controlPoints);
    std::vector<Vector3> road;
    std::vector<std::vector<Vector3>> chunks;
    for (int curve = 0; curve < spline.GetCurveCount(); ++curve) {
        chunks.push_back(Shared::SplineSegmenter::GetCurvePoints(spline, curve, 0.25f));
        road.insert(road.end(), chunks.back().begin(), chunks.back().end());
    }
    // Needs the joined points, because a gap may begin in one chunk and end in another.
    const auto gaps = ChunkMeshUtilities::FindGaps(road);
    ASSERT_EQ(gaps, (std::vector<GroundGap>{{66, 76}}));

    Shared::MapTerrainData terrain;
    terrain.height = 30;
    terrain.front.enabled = true;
    const auto isCovered = [&](float x, float y) {
        for (const auto& points : chunks) {
            const auto [mesh, materials] = ChunkMeshUtilities::GenerateMesh(points, gaps, terrain);
            for (const auto& triangles : mesh.triangles) {
                for (std::size_t corner = 0; corner < triangles.size(); corner += 3) {
                    const auto at = [&](std::size_t index) { return mesh.vertices[static_cast<std::size_t>(triangles[corner + index])].XY() - Engine::Vector2{x, y}; };
                    const float one = Cross(at(0), at(1)), two = Cross(at(1), at(2)), three = Cross(at(2), at(0));
                    // The three cross products share a sign only if the point lies inside. Zero is
                    // allowed so that a point on the edge between two triangles is not taken for a
                    // slit.
                    if (one <= 0 && two <= 0 && three <= 0) return true;  // clockwise, as the camera wants it
                }
            }
        }
        return false;
    };
    for (float x = 1.1f; x < 149; x += 1.73f) {
        const bool isGap = x > 66 && x < 76;
        EXPECT_EQ(isCovered(x, -3.3f), !isGap) << "at " << x;
    }
    // Both places are 0.2 units outside the gap, so the soil has to reach close to its walls deep
    // down as well.
    EXPECT_TRUE(isCovered(65.8f, -10));
    EXPECT_TRUE(isCovered(76.2f, -10));
}

}  // namespace
}  // namespace Larkspur::CrestlineSystem
