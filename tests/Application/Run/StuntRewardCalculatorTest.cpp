/*
 * Checks what StuntRewardCalculator pays for a landing and how a combo raises it. Names turns the
 * rewards into one string, so that types, coins and order are compared at once. The first test
 * takes a new calculator for each case, because a calculator remembers earlier landings; the
 * second test is about that memory.
 */
#include "Application/Run/StuntRewardCalculator.h"

#include <gtest/gtest.h>

namespace Larkspur::Application {
namespace {

using Engine::Format;
using Shared::StuntLanding;

/// "BackFlip 30+" is part of a combo.
std::string Names(const std::vector<StuntReward>& rewards) {
    std::string names;
    for (const auto& reward : rewards) names += Format("{0} {1}{2} ", reward.Type, reward.Coins, reward.IsCombo ? "+" : "");
    return names;
}

TEST(StuntRewards, PayWhatALandingIsWorth) {
    // Airtime fits five coins a second with halves going to the even number: 7.5 pays 8 and 12.5
    // pays 12. Without IsStunt, or with a crash, nothing is paid.
    const struct {
        StuntLanding landing;
        const char* rewards;
    } cases[] = {
        {{.Airtime = 1.5f, .BackFlips = 1, .IsStunt = true, .IsPerfect = true}, "Airtime 8 BackFlip 20 PerfectLanding 10 "},
        {{.Airtime = 0.9f, .IsStunt = true}, ""},
        {{.Airtime = 2.5f, .IsStunt = true}, "Airtime 12 BigAir 10 "},
        {{.Airtime = 3, .FrontFlips = 1, .IsStunt = true}, "Airtime 15 HugeAir 25 FrontFlip 25 "},
        {{.Airtime = 3, .BackFlips = 1}, ""},
        {{.Airtime = 3, .BackFlips = 1, .IsStunt = true, .IsCrashed = true}, ""},
    };
    const Core::CoreLoopConfig design;
    for (const auto& each : cases) {
        StuntRewardCalculator stunts(design);
        EXPECT_EQ(Names(stunts.Evaluate(each.landing, 1, 3)), each.rewards);
    }
}

TEST(StuntRewards, GrowInACombo) {
    const Core::CoreLoopConfig design;
    StuntRewardCalculator stunts(design);
    const StuntLanding flip{.FrontFlips = 1, .IsStunt = true}, crash{.IsStunt = true, .IsCrashed = true}, hop;
    EXPECT_EQ(Names(stunts.Evaluate(flip, 0, 1)), "FrontFlip 25 ");
    stunts.Evaluate(hop, 1.5f, 2);  // breaks nothing
    // Begins 1.8 after the first flip ended, so it pays 25 * 1.5 = 37.5, rounded to 38. The next
    // gap, from 4 to 6.1, is too long.
    EXPECT_EQ(Names(stunts.Evaluate(flip, 2.8f, 4)), "FrontFlip 38+ ");
    EXPECT_EQ(Names(stunts.Evaluate(flip, 6.1f, 7)), "FrontFlip 25 ");
    stunts.Evaluate(crash, 7.5f, 8);
    EXPECT_EQ(Names(stunts.Evaluate(flip, 8.1f, 9)), "FrontFlip 25 ");
    EXPECT_EQ(Names(stunts.Evaluate({.FrontFlips = 2, .IsStunt = true}, 20, 21)), "FrontFlip 25 FrontFlip 0 ");  // the sixth is for the fun of it
    EXPECT_EQ(stunts.Summary().Flips, 6);
    // 25 + 38 + 25 + 25 + 25 + 0.
    EXPECT_EQ(stunts.Summary().Coins, 138);
    stunts.Reset();
    EXPECT_EQ(Names(stunts.Evaluate(flip, 21.5f, 22)), "FrontFlip 25 ");
}

}  // namespace
}  // namespace Larkspur::Application
