/*
 * Checks the calculations around a course by worked numbers: points on splines, distances, coin
 * places, upgrade values, decoration sizes and the flags read from records. The tests share no
 * state. Much of what they pin down lies at the borders, such as values outside a range, too few
 * points or missing fields.
 */
#include <gtest/gtest.h>

#include "Shared/Course/DistanceUtils.h"
#include "Shared/Course/EndlessLevelData.h"
#include "Shared/Course/MapPlatformEnvironmentData.h"
#include "Shared/Course/RaceCoinUtils.h"
#include "Shared/Course/Spline.h"
#include "Shared/Simulation/VehicleData.h"

namespace Larkspur::Shared {
namespace {

using Engine::Curve;
using Engine::Rect;

TEST(Spline, SamplesItsCurves) {
    // Neighbouring curves share a point, so n curves need 3n + 1 points: seven make two. Of six,
    // four make one curve and the other two are ignored.
    const Spline line({{0, 0}, {10, 0}, {20, 0}, {30, 0}, {31, 1}, {32, 2}, {33, 3}});
    EXPECT_EQ(line.GetCurveCount(), 2);
    EXPECT_EQ(Spline({}).GetCurveCount(), 0);
    EXPECT_EQ(Spline(std::vector<Vector3>(6)).GetCurveCount(), 1);
    EXPECT_NEAR(SplineSegmenter::GetCurveLength(line, 0), 30, 1e-3);
    // A length of 30 at a spacing of 4 gives 7.5, which becomes 8 points, and so 7 equal steps of
    // about 4.29 with both ends included.
    const auto points = SplineSegmenter::GetCurvePoints(line, 0, 4);
    ASSERT_EQ(points.size(), 8u);
    EXPECT_NEAR(points[1].x, 30.0f / 7, 1e-3);
    EXPECT_EQ(points.back(), Vector3(30, 0));
    // A spacing longer than the curve leaves its end point alone.
    EXPECT_EQ(SplineSegmenter::GetCurvePoints(line, 1, 99), std::vector{Vector3(33, 3)});
    // The position within a curve is held to 0 to 1, but a wrong curve number throws.
    EXPECT_EQ(line.GetCurvePoint(0, -1), Vector3(0, 0));
    EXPECT_EQ(line.GetCurvePoint(0, 2), Vector3(30, 0));
    EXPECT_THROW(line.GetCurvePoint(2, 0), std::out_of_range);
}

TEST(DistanceUtils, CountWholeUnits) {
    EXPECT_EQ(DistanceUtils::CalculateRemainingDistance({100, 0}, {97.5f, 5}, 2), 0);
    EXPECT_EQ(DistanceUtils::CalculateTraveledDistance({0, 0}, {10.9f, 0}, 2), 8);
    EXPECT_EQ(DistanceUtils::CalculatePositionRatio({-5, 0}, {0, 0}, {100, 0}), 0);
    // The depth of 9 is left out, yet height counts: 30 below the finish the ratio exceeds 1, so
    // callers must not take 1 for its limit.
    EXPECT_NEAR(DistanceUtils::CalculatePositionRatio({25, 0, 9}, {0, 0}, {100, 0}), 0.25f, 1e-6);
    EXPECT_GT(DistanceUtils::CalculatePositionRatio({100, -30}, {0, 0}, {100, 0}), 1);
}

TEST(RaceCoinUtils, PlacesGroupsByLength) {
    const auto places = [](float length) {
        std::vector<float> xs;
        // Both handles sit at a third of the length, so equal steps along the curve's parameter
        // are not equal steps in x. Coins placed by the parameter would miss the expected places.
        for (const auto coin : RaceCoinUtils::GetCoinPositions({{0, 0}, {length / 3, 0}, {length / 3, 0}, {length, 0}})) {
            EXPECT_NEAR(coin.y, 1, 1e-5);
            xs.push_back(std::round(coin.x));
        }
        return xs;
    };
    // Groups start at 40, 90 and 120. The longer road has a fourth at 190 and other group sizes,
    // and on a road of 30 the places beyond the end all fall on the end.
    EXPECT_EQ(places(160), (std::vector<float>{40, 41, 42, 90, 91, 92, 120, 121, 122}));
    EXPECT_EQ(places(250), (std::vector<float>{40, 41, 42, 90, 91, 120, 121, 122, 123, 190, 191, 192}));
    EXPECT_EQ(places(30), (std::vector<float>{30, 30, 30, 30, 30, 30}));
    EXPECT_TRUE(RaceCoinUtils::GetCoinPositions({{0, 0}}).empty());
}

TEST(VehicleData, GivesEachLevelItsValue) {
    VehicleData data;
    EXPECT_EQ(data.GetValueAtLevel(UpgradeType::Engine, 1), 1);
    // Levels 1 to 25 run from 1 to 100, so level 13 is halfway: 1 + 12 / 24 * 99 = 50.5.
    EXPECT_EQ(data.GetValueAtLevel(UpgradeType::Engine, 13), 51);  // 50.5, rounded up
    EXPECT_EQ(data.GetValueAtLevel(UpgradeType::Grip, 25), 100);
    // This curve leaves the range of 0 to 1 at both ends, and the values must still stop at 1 and
    // 100.
    data.HandlingCurve = Curve::Line(0, -1, 1, 5);
    EXPECT_EQ(data.GetValueAtLevel(UpgradeType::Handling, 1), 1);
    EXPECT_EQ(data.GetValueAtLevel(UpgradeType::Handling, 25), 100);
    EXPECT_THROW(data.GetValueAtLevel(static_cast<UpgradeType>(4), 1), std::out_of_range);
}

TEST(CarSetting, KeepsToItsCurve) {
    const CarSetting setting{Curve::Line(0, 0, 1, 1), 2, 12, 500};
    EXPECT_FLOAT_EQ(setting.GetValue(-3), 2);
    // 250 of 500 is half of the way from 2 to 12.
    EXPECT_FLOAT_EQ(setting.GetValue(250), 7);
    EXPECT_FLOAT_EQ(setting.GetValue(9999), 12);
}

TEST(PlatformDecoration, FollowsThePlatformsMeasures) {
    // The platform measures 2 by 3 and the decoration 0.5 by 0.5, so a scaled side becomes 1 or
    // 1.5. XIndependent takes the platform's width for both sides, YIndependent its height, and
    // Smallest and Largest pick between the two.
    const std::pair<ScalingType, Vector2> table[] = {
        {ScalingType::None, {0.5f, 0.5f}},       {ScalingType::XOnly, {1, 0.5f}},      {ScalingType::YOnly, {0.5f, 1.5f}},
        {ScalingType::Both, {1, 1.5f}},          {ScalingType::XIndependent, {1, 1}},  {ScalingType::YIndependent, {1.5f, 1.5f}},
        {ScalingType::Smallest, {1, 1}},         {ScalingType::Largest, {1.5f, 1.5f}},
    };
    MapSpriteEnvironmentData decoration;
    for (const auto& [scaling, size] : table) {
        decoration.scaling = scaling;
        EXPECT_EQ(decoration.CalculateDimensions({2, 3}), size) << Engine::EnumName(scaling);
    }
    // At first the position is the middle: 10 - 1 = 9 and 4 - 0.5 = 3.5. Anchored right and top it
    // is that corner, and the rectangle reaches left and down from it.
    EXPECT_EQ(decoration.GetRect({10, 4, 0}, {2, 1}), (Rect{9, 3.5f, 2, 1}));
    decoration.horizontalAnchor = HorizontalAnchorType::Right;
    decoration.verticalAnchor = VerticalAnchorType::Top;
    EXPECT_EQ(decoration.GetRect({10, 4, 0}, {2, 1}), (Rect{8, 3, 2, 1}));
}

TEST(EndlessFlagData, ReadsRemoteRecords) {
    // Unknown members such as "x" are ignored, and the number 12 becomes the text "12".
    const auto flag = EndlessFlagData::FromDictionary(Engine::ParseJson(R"({"Distance": 120, "Label": "Ann", "Percentage": 12, "x": 1})", "flag"));
    EXPECT_EQ(flag, (EndlessFlagData{120, "Ann", "12"}));
    for (const auto* text : {R"({"Distance": 120, "Label": "Ann"})", R"({"Distance": 120, "Label": null, "Percentage": 12})",
                             R"({"Distance": "120", "Label": "Ann", "Percentage": 12})"}) {
        EXPECT_THROW(EndlessFlagData::FromDictionary(Engine::ParseJson(text, "flag")), Engine::DataError) << text;
    }
}

}  // namespace
}  // namespace Larkspur::Shared
