/*
 * Checks the two parts that decide what a slot machine shows: the weighted draw of one item, and
 * the strip of item indices that rolls past. The draw is judged by counting many picks, the strip
 * by reading places in and out of order.
 */
#include "Presentation/UI/Run/SlotMachine.h"

#include <gtest/gtest.h>

namespace Larkspur::Presentation::UI {
namespace {

TEST(SlotMachine, DrawsByWeight) {
    const auto draw = [](std::vector<float> weights) {
        std::vector<InterfaceAdapter::SlotItemView> items;
        for (const float weight : weights) items.push_back({.Weight = weight});
        std::vector<int> counts(weights.size());
        for (int turn = 0; turn < 4000; ++turn) ++counts[static_cast<std::size_t>(WeightedRandomPicker::Pick(items))];
        return counts;
    };
    // The positive weights add up to 4, so index 0 should get a quarter of the 4000 turns; zero
    // and negative weights get none.
    const auto weighted = draw({1, 0, 3, -5});
    EXPECT_NEAR(weighted[0], 1000, 150);
    EXPECT_EQ(weighted[1] + weighted[3], 0);
    // Without a positive weight all items get equal chances: 4000 / 3 = 1333.
    for (const int count : draw({0, 0, -1})) EXPECT_NEAR(count, 1333, 200);
}

TEST(SlotMachine, MixesAnEndlessStripThatStaysAsItWasSeen) {
    SlotItemStream strip(5, 1);
    std::vector<int> seen;
    for (int place = 7; place < 107; ++place) seen.push_back(strip.GetItem(place));
    for (std::size_t place = 1; place < seen.size(); ++place) EXPECT_NE(seen[place], seen[place - 1]) << place;
    // Reading began at place 7, so place 30 was stored at index 23.
    EXPECT_EQ(strip.GetItem(30), seen[23]);

    strip.ForceItem(120, 3);
    EXPECT_EQ(strip.GetItem(120), 3);
    EXPECT_NE(strip.GetItem(119), 3);
    EXPECT_NE(strip.GetItem(121), 3);
}

TEST(SlotMachine, RepeatsItsOnlyPrize) {
    SlotItemStream strip(1, 1);
    EXPECT_EQ(strip.GetItem(0) + strip.GetItem(1) + strip.GetItem(2), 0);
}

}  // namespace
}  // namespace Larkspur::Presentation::UI
