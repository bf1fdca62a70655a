/*
 * Takes a reward streak, a trial vehicle and a loot box through short histories and checks the
 * state after each step. Each test keeps one object throughout, so its rows and calls build on
 * those before them and cannot be reordered. The times are fixed values, so the results do not
 * depend on the day of the run.
 */
#include <gtest/gtest.h>

#include "Core/Entities/DailyRewardData.h"
#include "Core/Entities/LootBox.h"
#include "Core/Entities/TrialVehicleData.h"

namespace Larkspur::Core {
namespace {

using Engine::DateTime;
using Engine::TimeSpan;

TEST(DailyReward, FollowsTheStreak) {
    const struct {
        double hoursSinceLast;
        std::optional<int> day;
        bool anyChange;
    } table[] = {{0, 1, true},    {20, {}, false}, {10, 2, true},   {47, 3, true},    {24, 4, true},  {24, 5, true}, {24, 6, true},
                 {24, 7, true},   {24, 1, true},   {50, {}, true},  {23.9, {}, false}, {0.2, 1, true}, {-100, {}, false}};
    DailyRewardData streak;
    DateTime now(2026, 5, 1, 8, 0, 0, Engine::DateTimeKind::Utc);
    for (const auto& row : table) {
        // The hours add up from row to row: 20 after the first claim are too few, 10 more make 30
        // and earn day 2. The gap of 50 breaks the streak; 23.9 hours later is refused, and 0.2
        // more start again at day 1.
        now = now + TimeSpan::FromHours(row.hoursSinceLast);
        // Begins as the opposite of the expected value, so a Claim that does not set it fails.
        bool anyChange = !row.anyChange;
        EXPECT_EQ(streak.Claim(now, anyChange), row.day) << now.ToText("dd HH:mm");
        EXPECT_EQ(anyChange, row.anyChange) << now.ToText("dd HH:mm");
    }
}

TEST(TrialVehicle, ComesOnceADay) {
    TrialVehicleData trial;
    const DateTime evening(2026, 5, 1, 22);
    EXPECT_TRUE(trial.IsTrialAvailable(evening));
    trial.RecordTrialUsage(evening);
    EXPECT_EQ(trial.TrialIndex, 1);
    // The calendar day decides, not 24 hours: midnight, two hours after the use, is enough.
    EXPECT_FALSE(trial.IsTrialAvailable(DateTime(2026, 5, 1, 23, 59, 59)));
    EXPECT_TRUE(trial.IsTrialAvailable(DateTime(2026, 5, 2)));
    trial.RecordTrialUsage(DateTime(2026, 5, 2));
    EXPECT_EQ(trial.TrialIndex, 0);
    EXPECT_FALSE(trial.HasUnlockedTrial(evening));
}

TEST(LootBox, KeepsOneItemForAnAdvertisement) {
    LootBox box;
    box.GenerateRandomAdReward();
    EXPECT_EQ(box.AdReward, Shared::CosmeticType::None);
    box.SkinRewards = {Shared::SkinItems::Christmas, Shared::SkinItems::Flames};
    box.GenerateRandomAdReward();
    EXPECT_TRUE(box.IsAdReward(Shared::SkinItems::Christmas));
    EXPECT_FALSE(box.IsAdReward(Shared::SkinItems::Flames));
    EXPECT_FALSE(box.IsAdReward(Shared::TopperItems::BoomBox));  // the number of the Christmas skin
    box.TrailRewards = {Shared::TrailItems::Grass};
    // With skins and a trail to choose from, the trail is expected, and the earlier pick no longer
    // counts.
    box.GenerateRandomAdReward();
    EXPECT_EQ(box.AdReward, Shared::CosmeticType::Trails);
    EXPECT_FALSE(box.IsAdReward(Shared::SkinItems::Christmas));
}

}  // namespace
}  // namespace Larkspur::Core
