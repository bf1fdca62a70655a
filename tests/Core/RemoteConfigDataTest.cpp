/*
 * Feeds maps of remote text values into the game design and checks which settings change. The
 * fixture owns the design tables, lets the remote data take its starting values from them, and
 * then each import parses a map and writes the outcome back into the same tables. The tests look
 * at those tables and at the captured log, so they cover both the values that are read and what
 * stays when a key is absent or its text cannot be read.
 */
#include "Core/Infrastructures/RemoteConfigData.h"

#include <gtest/gtest.h>

#include "Core/GameDesign/GameDesignConfig.h"
#include "Engine/Basics/Log.h"
#include "Engine/Data/Reading.h"

namespace Larkspur::Core {
namespace {

/// The tables that remote values change; the others are empty.
struct RemoteConfigTest : testing::Test {
    RemoteConfigTest() {
        // These values are set before TakeDesignValues, as the remote data can only take over what
        // the tables hold at that moment.
        challenge.EndlessConfig = {.Id = "spring", .IsAvailable = true, .FromDayOfWeek = Engine::DayOfWeek::Friday, .ToHour = 20};
        update.LatestVersion = "1.0";
        remote.TakeDesignValues(design);
    }
    // Can be called more than once in a test; a later import works on the tables and the remote
    // data that the earlier one left.
    void Import(const std::map<std::string, std::string>& values) {
        remote.SetRemoteConfigData(values);
        remote.ChangeDesign(design);
    }

    CosmeticConfig cosmetics;
    ShopConfig shop;
    GameBalanceConfig balance;
    LootBoxConfig boxes;
    DailyRewardConfig daily;
    RouteRewardConfig routes;
    LevelConfig levels;
    CarPartsConfig parts;
    CharacterConfig characters;
    MapDataConfig maps;
    BoosterConfig boosters;
    UpgradeConfig upgrades;
    StackConfig stacks;
    ChallengeConfig challenge;
    AbTestConfig test;
    AppUpdateConfig update;
    AchievementConfig achievements;
    EndlessRewardConfig endlessRewards;
    LuckyBrambleConfig wheel;
    LadderConfig ladder;
    ReviveConfig revives;
    SlotMachineRewardConfig slots;
    BoosterShopConfig boosterShop;
    CoreLoopConfig loop;
    DriverConfig drivers;
    // Must refer to the members above, not copy them, since the tests read the outcome from test,
    // update and challenge after design was changed.
    GameDesignConfig design{cosmetics, shop, balance, boxes, daily, routes, levels, parts, characters, maps, boosters, upgrades, stacks, challenge,
                            test, update, achievements, endlessRewards, wheel, ladder, revives, slots, boosterShop, loop, drivers};
    RemoteConfigData remote;
    Engine::LogCapture log;
};

TEST_F(RemoteConfigTest, LeavesTheDesignWhereItSaysNothing) {
    const auto testBefore = test;
    const auto updateBefore = update;
    auto endless = challenge.EndlessConfig;
    Import({});
    EXPECT_EQ(test, testBefore);
    EXPECT_EQ(update, updateBefore);
    // The one exception: even an empty import brings the entrance fee to 200, so the expected copy
    // is adjusted before the comparison.
    endless.EntranceFee = 200;
    EXPECT_EQ(challenge.EndlessConfig, endless);
}

TEST_F(RemoteConfigTest, ReadsEachKindOfValue) {
    Import({{"ab_test_group", "B"}, {"is_banner_enable", "true"}, {"is_appopen_enabled", "1"}, {"home_interstitial_interval", "12.5"},
            {"ads_start_level_index", "4"}, {"force_update", "false"}, {"soft_update", "0"}, {"segmentation_data", "{}"},
            {"endless_setting_v2", R"({"Id":"may","IsAvailable":true,"FromDayOfWeek":"Monday","ToDayOfWeek":"6","ToHour":9,"EntranceFee":500})"}});
    EXPECT_TRUE(test.IsAbTestRunning);
    EXPECT_FALSE(test.IsBannerAdsEnabled);  // only "1" is on
    EXPECT_TRUE(test.IsAppOpenAdsEnabled);
    EXPECT_EQ(test.HomeInterstitialAdInterval, 12.5f);
    EXPECT_EQ(test.AdsStartLevelIndex, 4);
    EXPECT_TRUE(update.IsForceUpdateEnabled);  // only "0" is off
    EXPECT_FALSE(update.IsSoftUpdateEnabled);
    // Days may come as a name or as a number in quotes: "6" is Saturday, as the count starts with
    // Sunday at 0. FromHour is absent from the text and stays 0.
    EXPECT_EQ(challenge.EndlessConfig, (EndlessChallengeConfig{"may", true, Engine::DayOfWeek::Monday, Engine::DayOfWeek::Saturday, 0, 9, 500}));

    // The text is not JSON, so an error is logged, the Id "may" of the first import stays and the
    // fee goes back from 500 to 200. Keys absent this time, such as ab_test_group, keep their
    // effect.
    Import({{"endless_setting_v2", "Monday"}});
    EXPECT_TRUE(log.Has(Engine::LogLevel::Error, "[EndlessChallengeRemoteConfig] JsonDeserialize error."));
    EXPECT_EQ(challenge.EndlessConfig.Id, "may");
    EXPECT_EQ(challenge.EndlessConfig.EntranceFee, 200);
    EXPECT_TRUE(test.IsAbTestRunning);
    EXPECT_EQ(remote.SegmentationRemoteConfig.SegmentationDataJson, "");
}

TEST_F(RemoteConfigTest, KeepsTheChallengeWithinTheDay) {
    // Hours are held within 0 to 24: -7 becomes 0 and the largest int becomes 24.
    Import({{"endless_setting_v2", R"({"IsAvailable":true,"FromDayOfWeek":"Monday","ToDayOfWeek":"Sunday","FromHour":-7,"ToHour":2147483647})"}});
    EXPECT_EQ(challenge.EndlessConfig.FromHour, 0);
    EXPECT_EQ(challenge.EndlessConfig.ToHour, 24);
}

TEST_F(RemoteConfigTest, ANumberThatIsNoneCostsOnlyItself) {
    // "3,5" has a comma and is no number, so that setting stays 0 and its key is logged, while the
    // settings beside it are still read.
    Import({{"is_banner_enable", "0"}, {"interstitial_cooldown_time", "3,5"}, {"ads_start_level_index", "1"}});
    EXPECT_FALSE(test.IsBannerAdsEnabled);
    EXPECT_EQ(test.InterstitialCooldownTimer, 0);
    EXPECT_EQ(test.AdsStartLevelIndex, 1);
    EXPECT_TRUE(log.Has(Engine::LogLevel::Error, "interstitial_cooldown_time"));
}

TEST(SegmentationData, NamesOrNumbersItsGroups) {
    // The first group is given by name and the second by number, where 3 means Seg_03.
    const auto data = Engine::ReadStored<SegmentationData>(R"({"SegmentGroups":[{"SegmentGroup":"Seg_02","MinEcpm":1,"MaxEcpm":2.5},{"SegmentGroup":3}]})", "segments");
    EXPECT_EQ(data.SegmentGroups[0], (SegmentGroupDefinition{SegmentGroup::Seg_02, 1, 2.5}));
    EXPECT_EQ(data.SegmentGroups[1].SegmentGroup, SegmentGroup::Seg_03);
}

}  // namespace
}  // namespace Larkspur::Core
