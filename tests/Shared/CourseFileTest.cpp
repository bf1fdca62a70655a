/*
 * Compiles short course texts and checks the result: the message for each mistake, the road with a
 * gap cut into it, and obstacles placed on the road. Compile parses and compiles in one step,
 * while Hill and Road wrap the part under test into a whole course. The expected numbers follow
 * from the spine in Hill, which is level at height 1 from 60 on.
 */
#include "Shared/Course/CourseFile.h"

#include <gtest/gtest.h>

#include "Shared/Course/RoadLine.h"
#include "Shared/Course/Spline.h"

namespace Larkspur::Shared {
namespace {

// The last argument is the name that the messages begin with, as the first test checks.
std::shared_ptr<MapData> Compile(const std::string& text) { return CompileCourse(Engine::ParseJson(text, "hills.json"), "hills", "hills.json"); }

/// A hill from 18 to 60 and a level road after it; `more` are further members of this one part.
std::string Hill(const std::string& more) { return R"({"road": [{"spine": [[18, 0], [40, 6], [60, 1], [150, 1]], )" + more + "}]}"; }
std::string Road(const std::string& knots) { return R"({"road": [{"spine": [)" + knots + "]}]}"; }

TEST(CourseFile, NamesEachMistakeAndItsPlace) {
    // Places count from zero: in "respawns": [80, 50] the level 80 passes and respawns[1] is 50,
    // on the slope from 6 down to 1. A respawn at 68.5 fails at 70.5 because the road must be firm
    // for 2 beyond it, and the gap begins at 70. The gap from 8 to 12 is refused because the one
    // before it ends at 9.
    const std::pair<std::string, const char*> table[] = {
        {R"({"environment": "Moon"})", "environment: \"Moon\" is none of City"},
        {R"({"road": []})", "has no road"},
        {Road("[20, 0], [19, 4], [90, 0]"), "road[0].spine[1]: x must grow"},
        {Road("[20]"), "road[0].spine[0]: expected [x, y]"},
        {Road("[8, 0], [28, 3], [90, 3]"), "the road must be level up to 12"},
        {Road("[20, 0], [90, 3]"), "the last 10 of the road must be level"},
        {Road("[20, 0], [30, 2], [90, 2]"), "spine[1]: the road bends up over a radius of 8.3 at 20.0"},
        {Road("[20, 0], [34, 7, 1, -1], [60, -3], [90, -3]"), "a van would get stuck on the crest at"},
        {Road("[20, 0, 0, 0.3], [40, 3], [90, 3]"), "spine[0]: the road has a kink upwards"},
        {R"({"road": [{"spine": [[20, 0], [90, 0]]}, {"spine": [[20, 0]], "gaps": [{"at": [1, 9]}, {"at": [8, 12]}]}]})", "road[1].gaps[1]: begins too close"},
        {Hill(R"("gaps": [{"at": [88, 95]}])"), "the coin at 90 would fall"},
        {Hill(R"("obstacles": [{"at": 70}])"), "obstacles[0]: has no \"type\""},
        {Hill(R"("obstacles": [{"type": "Bridge"}])"), "obstacles[0]: needs either \"at\" or \"position\""},
        {Hill(R"("obstacles": [{"type": "Bridge", "at": [70, 80], "segmentsToMake": 1}])"), "obstacles[0]: a bridge needs two planks"},
        {Hill(R"("obstacles": [{"type": "BasicPlatform", "at": [70, 80], "width": 3}])"), "\"width\" already follows from \"at\""},
        {Hill(R"("obstacles": [{"type": "CrashMarker", "at": [70, 80]}])"), "stands at one place"},
        {Hill(R"("obstacles": [{"type": "FailZone", "at": 70, "wide": 3}])"), "obstacles[0]: does not know \"wide\""},
        {Hill(R"("respawns": [80, 50])"), "respawns[1]: the road is too steep there"},
        {Hill(R"("gaps": [{"at": [70, 80]}], "respawns": [68.5])"), "respawns[0]: there is no firm road at 70.5"},
        {Hill(R"("decorations": [{"what": "no/such", "at": [20]}])"), "decorations[0].what: there is no template \"no/such\""},
    };
    for (const auto& [text, message] : table) {
        try {
            Compile(text);
            // Notes the failure and goes on with the next row; an exception of another type than
            // DataError would end the whole test.
            ADD_FAILURE() << "accepted: " << text;
        } catch (const Engine::DataError& error) {
            EXPECT_TRUE(std::string(error.what()).starts_with("hills.json: ")) << error.what();
            EXPECT_NE(std::string(error.what()).find(message), std::string::npos) << error.what() << "\nexpected: " << message;
        }
    }
}

TEST(CourseFile, CutsGapsIntoARoadThatStaysAsItWas) {
    // The same knots as in Hill with the start at 0 added, as a road without a gap to compare
    // with.
    const RoadLine road({{0, 0}, {18, 0}, {40, 6}, {60, 1}, {150, 1}});
    const Spline spline(Compile(Hill(R"("gaps": [{"at": [50, 56]}], "obstacles": [{"type": "Bridge", "at": [50, 56]}])"))->splineData.controlPoints);
    // Higher than the road gets, so the first point inside the gap replaces it; without such a
    // point the last check fails.
    float floor = 99;
    for (int curve = 0; curve < spline.GetCurveCount(); ++curve) {
        // An eighth is exact in binary, so t reaches 1 precisely and each curve gives nine points,
        // its ends included.
        for (float t = 0; t <= 1; t += 0.125f) {
            const auto point = spline.GetCurvePoint(curve, t);
            if (point.x > 50 && point.x < 56) floor = std::min(floor, point.y);
            else EXPECT_NEAR(point.y, road.HeightAt(point.x), 2e-3) << "at " << point.x;
        }
    }
    // The hill falls towards 60, so the edge at 56 is the lower one, and the floor is measured
    // from there.
    EXPECT_NEAR(floor, road.HeightAt(56) - 4, 1e-3);
}

TEST(CourseFile, FitsObstaclesToTheRoad) {
    const auto course = Compile(Hill(R"("gaps": [{"at": [70, 80]}], "respawns": [64],
        "obstacles": [{"type": "Bridge", "at": [70, 80]}, {"type": "TutorialPoint", "at": 40, "above": 2, "TutorialId": "Jump"}])"));
    // The text names two obstacles; the third is the fail zone that comes with the gap.
    ASSERT_EQ(course->obstaclesData.size(), 3u);

    // A cast to a reference throws when the obstacle is of another type, which fails the test. The
    // zone spans the gap from 70 to 80, so its middle is at 75, and the floor lies at 1 - 4 = -3.
    const auto& zone = dynamic_cast<const FailZoneData&>(*course->obstaclesData[2]);
    EXPECT_LT((zone.position.XY() - Vector2(75, -1.8f)).Length(), 1e-4);  // from the floor, 4 below the road, to where no deck reaches
    EXPECT_EQ(zone.width, 10);

    const auto& bridge = dynamic_cast<const BridgeData&>(*course->obstaclesData[0]);  // ten planks of 1, their tops level with the road
    // `start` and `end` are relative to `position` and mark the middles of the outer planks, hence
    // 70.5 and 79.5 for a bridge from 70 to 80.
    EXPECT_LT((bridge.position + bridge.start - Vector3(70.5f, 0.9f)).XY().Length(), 1e-4);
    EXPECT_LT((bridge.position + bridge.end - Vector3(79.5f, 0.9f)).XY().Length(), 1e-4);

    // The top of the hill is 6 high at 40, and "above" adds 2.
    EXPECT_EQ(course->obstaclesData[1]->position.XY(), Vector2(40, 8));
    // The road is 1 high at 64, so the respawn point hangs half a unit over it.
    EXPECT_EQ(course->respawnPoints, std::vector{Vector3(64, 1.5f, -0.33f)});
}

}  // namespace
}  // namespace Larkspur::Shared
