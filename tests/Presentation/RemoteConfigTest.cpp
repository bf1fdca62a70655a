/*
 * Feeds remote values from two files into the design tables and checks what reaches them, at the
 * start and while the loop runs. Later values lie over the shipped ones, and damaged input leaves
 * in place what was there. The segment tests take the bands from the same files, then play whole
 * sessions that share one store of preferences, so a segment found in one is the starting point of
 * the next.
 */
#include <fstream>

#include "Engine/Scenes/MainLoop.h"
#include "Presentation/GameDesign/GameDesignStartupConfig.h"
#include "Presentation/Infrastructures/Advertisement/MockAdvertisement.h"
#include "Presentation/Infrastructures/Analytics/MockAnalytics.h"
#include "Presentation/Infrastructures/Authentication/FirebaseCore.h"
#include "Presentation/Infrastructures/RemoteConfig/FirebaseRemoteConfig.h"
#include "Presentation/Infrastructures/Segmentation/BrambleSegmentation.h"
#include "tests/Persistence/StandInStorages.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Presentation::Infrastructures {
namespace {

using namespace Engine;

struct RemoteValuesTest : testing::Test {
    RemoteValuesTest() {
        remoteConfig.BindDependency(design);
        remoteConfig.BindDependency(core);
        core.Initialize().Forget();
    }
    ~RemoteValuesTest() override {
        // Ends the remote config and then the tasks nobody waits for, while the members they may
        // still use are alive.
        remoteConfig.EndLife();
        TaskPromiseBase::EndAllFree();
    }
    /// As an editor does, which may stop in the middle.
    void Write(const char* name, const std::string& text) {
        std::ofstream(folder.path / name) << text;
        // Each write is stamped one second further ahead than the one before: the first now + 1,
        // the second now + 2. Two writes in quick succession thus never share a time, and a change
        // is not missed.
        std::filesystem::last_write_time(folder.path / name, std::filesystem::file_time_type::clock::now() + std::chrono::seconds(++writes));
    }

    TemporaryDataFolder folder;
    LogCapture log;
    MainLoop loop;
    // A copy, so remote values do not spill into the shared asset. The two members below refer to
    // it and must be declared after it.
    GameDesign::GameDesignStartupConfig tables = *Asset<GameDesign::GameDesignStartupConfig>("design");
    Core::GameDesignConfig design = tables.Run();
    Core::AbTestConfig& test = tables.abTestConfig;
    int writes = 0;
    FirebaseCore core;
    FirebaseRemoteConfig remoteConfig{
        [this] { return std::make_shared<Services::FileRemoteValues>(folder.path / "shipped.json", folder.path / "changed.json"); }};
};

TEST_F(RemoteValuesTest, ChangeTheGameWhileItRuns) {
    Write("shipped.json", R"({ "is_banner_enable": true, "ads_start_level_index": 4 })");
    Write("changed.json", R"({ "ads_start_level_index": 5, "segmentation_data": { "SegmentGroups": [] } })");
    remoteConfig.Initialize().Forget();
    loop.Run(0.1f);
    ASSERT_TRUE(remoteConfig.IsInitialized());
    EXPECT_TRUE(test.IsBannerAdsEnabled);
    // Both files give this value; 5 from the changed one wins over the shipped 4. The banner
    // setting above stands only in the shipped file and still counts.
    EXPECT_EQ(test.AdsStartLevelIndex, 5);
    // Handed on as JSON text without spaces, to be read by the segmentation.
    EXPECT_EQ(remoteConfig.RemoteConfigData().SegmentationRemoteConfig.SegmentationDataJson, R"({"SegmentGroups":[]})");

    int updates = 0;
    remoteConfig.OnRemoteConfigUpdated.Subscribe(*this, [&] { ++updates; });
    Write("changed.json", R"({ "ads_start_level_)");
    loop.Run(2);
    // Half a file is no update: nobody is told, and the values from before stay.
    EXPECT_EQ(updates, 0);
    Write("changed.json", R"({ "ads_start_level_index": "six", "interstitial_cooldown_time": 12.5, "is_banner_enable": 0 })");
    loop.Run(2);
    EXPECT_EQ(updates, 1);
    // The old 5 remains because "six" is not a number, while the other two values of the same file
    // are taken over. The 0 is accepted as false.
    EXPECT_EQ(test.AdsStartLevelIndex, 5);  // only this one is wrong
    EXPECT_EQ(test.InterstitialCooldownTimer, 12.5f);
    EXPECT_FALSE(test.IsBannerAdsEnabled);
    EXPECT_TRUE(log.Has(LogLevel::Error, "ads_start_level_index"));
}

TEST_F(RemoteValuesTest, LeaveTheDesignWhenThereAreNone) {
    const auto before = test;
    // Valid JSON, but a list and not an object, so it holds no values by name. The start must
    // succeed all the same.
    Write("shipped.json", "[]");
    remoteConfig.Initialize().Forget();
    loop.Run(0.1f);
    EXPECT_TRUE(remoteConfig.IsInitialized());
    EXPECT_EQ(test, before);
}

struct PayingAds : MockAdvertisement {
    // Below zero until a test sets it; as long as it is, the player keeps the stored segment.
    double ecpm = -1;
    double GetFirstInterstitialEcpm() const override { return ecpm; }
};
struct SegmentAnalytics : MockAnalytics {
    // Keeps every report in order, so a repeated or missing one shows.
    std::vector<Core::SegmentGroup> groups;
    void SetSegmentGroup(Core::SegmentGroup group) override { groups.push_back(group); }
};

/// From a start of the game to its end, with what its first film pays.
struct Session {
    // The dependencies are bound before Initialize, which then goes on in the loop; the session is
    // ready only after a step.
    Session(Core::IRemoteConfig& remoteConfig, Core::ILocalPrefsStorage& preferences) {
        analytics.ForceFinishInitialization();
        segmentation.BindDependencies(remoteConfig, ads, analytics, preferences);
        segmentation.Initialize().Forget();
    }
    ~Session() { segmentation.EndLife(); }

    PayingAds ads;
    SegmentAnalytics analytics;
    BrambleSegmentation segmentation;
};

TEST_F(RemoteValuesTest, PutThePlayerIntoASegment) {
    using enum Core::SegmentGroup;
    Write("shipped.json", R"({ "segmentation_data": { "SegmentGroups": [ { "SegmentGroup": "Seg_01", "MinEcpm": 0, "MaxEcpm": 5 },
                                                                         { "SegmentGroup": "Seg_02", "MinEcpm": 5, "MaxEcpm": 10 } ] } })");
    remoteConfig.Initialize().Forget();
    // A band includes its lower end but not its upper: 5 belongs to Seg_02 and 4.9 to Seg_01. 12
    // lies beyond both bands and gives None. Each "before" is the "after" of the row above, since
    // the segment is carried over in the preferences.
    const struct {
        double ecpm;
        Core::SegmentGroup before, after;
    } table[] = {{5, Seg_04, Seg_02}, {12, Seg_02, None}, {4.9, None, Seg_01}};
    Persistence::StandInPreferences preferences;
    preferences.Initialize().Forget();
    preferences.ForceFinishInitialization();
    preferences.SetString("SegmentGroupData", "Seg_04");
    for (const auto& [ecpm, before, after] : table) {
        Session session(remoteConfig, preferences);
        loop.Run(0.1f);
        EXPECT_EQ(session.segmentation.SegmentGroup, before);
        session.ads.ecpm = ecpm;
        loop.Run(0.1f);
        // Exactly two reports in each session: the stored segment at the start, and the new one
        // once the film has paid.
        EXPECT_EQ(session.analytics.groups, (std::vector{before, after}));
    }
}

TEST_F(RemoteValuesTest, LeaveThePlayerInHisSegmentWhenTheBandsAreDamaged) {
    Write("shipped.json", R"({ "segmentation_data": { "SegmentGroups": [ { "SegmentGroup": "Gold" } ] } })");
    remoteConfig.Initialize().Forget();
    Persistence::StandInPreferences preferences;
    preferences.ForceFinishInitialization();
    preferences.SetString("SegmentGroupData", "Seg_04");
    const Session session(remoteConfig, preferences);
    loop.Run(0.1f);
    EXPECT_TRUE(session.segmentation.IsInitialized());
    // "Gold" is no known segment, so the bands cannot be used. The stored segment is reported once
    // and kept, and the start does not hang on the mistake, which is logged a single time.
    EXPECT_EQ(session.analytics.groups, std::vector{Core::SegmentGroup::Seg_04});
    EXPECT_EQ(log.Count(LogLevel::Error), 1);
}

}  // namespace
}  // namespace Larkspur::Presentation::Infrastructures
