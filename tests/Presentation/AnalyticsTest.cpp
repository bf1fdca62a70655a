/*
 * Checks what the analytics providers write for an event, and that trouble in one of them does not
 * reach the others. They write through a scripted collector that keeps an event as one line of
 * text, so tests compare whole lines. The first test runs providers under Analytics, which catches
 * their errors, while later ones call them directly. The last test sends a real request to a local
 * server.
 */
#include <gtest/gtest.h>

#include "Engine/Basics/Log.h"
#include "Presentation/Infrastructures/Analytics/Analytics.h"
#include "Presentation/Infrastructures/Analytics/EcpmMonitorInfrastructure.h"
#include "Presentation/Infrastructures/Analytics/GameAnalyticsInfrastructure.h"
#include "Presentation/Infrastructures/Analytics/GoogleAnalyticsInfrastructure.h"
#include "Presentation/Infrastructures/Crashlytics/FirebaseCrashlytics.h"
#include "Presentation/Infrastructures/InstallReference/DefaultInstallReference.h"
#include "Presentation/Infrastructures/RemoteConfig/MockRemoteConfig.h"
#include "tests/LocalServer.h"

namespace Larkspur::Presentation::Infrastructures {
namespace {

using namespace Engine;

// Tests change data after the config has been bound. The getter returns a reference to it, so the
// next report sees the change.
struct KnownValues : MockRemoteConfig {
    Core::RemoteConfigData data;
    const Core::RemoteConfigData& RemoteConfigData() const override { return data; }
};

/// Remembers everything as a line, or breaks down.
struct ScriptedCollector : Services::EventCollector {
    bool isThere = true, isBroken = false;
    std::vector<std::string> lines;

    Task<bool> Start() override { co_return isThere; }
    // SetProperty ends here too, so isBroken makes properties fail like events. Without parameters
    // the line is the bare name; otherwise a blank and compact JSON follow.
    void Add(const std::string& event, const Value::Record& parameters) override {
        if (isBroken) throw std::runtime_error("out of paper");
        lines.push_back(event + (parameters.empty() ? "" : " " + WriteJson(parameters, JsonLayout::Compact)));
    }
    void SetProperty(const std::string& name, const std::string& value) override { Add(name + " = " + value, {}); }
};

struct AnalyticsTest : testing::Test {
    AnalyticsTest() {
        installReference.BindDependency(remoteConfig);
        remoteConfig.Initialize().Forget();
        installReference.Initialize().Forget();
        loop.Run(0.1f);
    }

    MainLoop loop;
    LogCapture log;
    KnownValues remoteConfig;
    DefaultInstallReference installReference;
    std::shared_ptr<ScriptedCollector> standard = std::make_shared<ScriptedCollector>(), design = std::make_shared<ScriptedCollector>();
};

TEST_F(AnalyticsTest, OneFailingBackEndSilencesNoOther) {
    using enum Core::AnalyticsProviderType;
    remoteConfig.data.ABTestRemoteConfig = {.IsABTestRunning = true, .ABTestGroup = "blue"};
    // The first factory throws, which may cost no more than a warning. The Singular entry is
    // switched off, so its factory must not be called at all; its message would show in the log.
    Analytics analytics(AnalyticsProvidersConfigs{{
                          {Google, true, []() -> std::shared_ptr<AnalyticsProvider> { throw std::runtime_error("no such service"); }},
                          {Google, true, [&] { return std::make_shared<GoogleAnalyticsInfrastructure>(standard); }},
                          {Singular, false, []() -> std::shared_ptr<AnalyticsProvider> { throw std::logic_error("nobody asked for it"); }},
                          {GameAnalytics, true, [&] { return std::make_shared<GameAnalyticsInfrastructure>(design); }}}});
    double playTime = 0;
    analytics.onPlaytimeUpdated.Subscribe(analytics, [&](float seconds) { playTime += seconds; });
    analytics.BindDependency(remoteConfig, installReference);
    analytics.Initialize().Forget();
    loop.Run(0.1f);
    EXPECT_TRUE(analytics.IsInitialized());
    EXPECT_TRUE(log.Has(LogLevel::Warning, "no such service"));
    EXPECT_FALSE(log.Has(LogLevel::Warning, "nobody asked"));
    const std::vector<std::string> start{"app_integrity:null", "ab_test_group = blue"};
    EXPECT_EQ(standard->lines, start);

    standard->isBroken = true;
    design->lines.clear();
    analytics.NewDesignEvent({"UI", "Home", "Play"});
    // An empty path must leave no line.
    analytics.NewDesignEvent({});
    // Reported before the segment group but expected after it, so this event is held back on its
    // way.
    analytics.NewProgressionEvent(Core::AnalyticsProgressionStatus::Start, Core::AnalyticsProgressionType::Level, "WO_001");
    analytics.SetSegmentGroup(Core::SegmentGroup::Seg_02);
    // Five seconds in a standing game must not count as play time. The scaled clock ends at about
    // 0.1 + 0.1 + 2 = 2.2 seconds; with the pause it would be 7.2, well over the limit of 3.
    loop.time.scale = 0;
    loop.Run(5);
    loop.time.scale = 1;
    loop.Run(2);
    loop.onFocusChanged.Raise(false);
    const std::vector<std::string> reports{"UI:Home:Play", "custom_02 = Seg_02", R"(progression {"status":"Start","progression":"Level:WO_001"})"};
    EXPECT_EQ(design->lines, reports);
    // The four include the one for the provider that could not be made.
    EXPECT_EQ(log.Count(LogLevel::Warning), 4);
    EXPECT_NEAR(playTime, loop.time.Scaled(), 0.01);
    EXPECT_LT(playTime, 3);
}

/// What a designer reads of each event, by both back ends.
TEST_F(AnalyticsTest, EveryReportHasItsName) {
    using Provider = AnalyticsProvider;
    using namespace Core;
    // The standard side writes parameters as text, apart from the value of an ad impression, while
    // the design side keeps numbers: 7 becomes "7" on one and 7.0 on the other. For a cosmetic the
    // design side fills missing parts with NOT_AVAILABLE words and uses only what follows the
    // slash, so "Skins/Flames 2" ends as "Flames 2".
    const struct {
        std::function<void(Provider&)> report;
        // Null expects no line at all, while an empty string expects one line that is empty.
        const char *standard, *design;  // null: nothing
    } table[] = {
        {[](Provider& all) { all.NewResourceEvent(AnalyticsResourceFlowType::Source, "Coin", 2.5f, "game", "box"); },
         R"(spend_virtual_currency {"flow_type":"Source","currency":"Coin","amount":"2.5","item_type":"game","item_id":"box"})",
         R"(resource {"flow":"Source","currency":"Coin","amount":2.5,"item_type":"game","item_id":"box"})"},
        {[](Provider& all) { all.NewProgressionEventV2(AnalyticsProgressionStatus::Fail, "Road", "Week 3", 0); },
         R"(level_end {"progression_status":"Fail","progress_type":"Road","progress_title":"Week 3","score":"0"})",
         R"(progression {"status":"Fail","progression":"Road:Week 3","score":0})"},
        {[](Provider& all) { all.NewDesignEvent(7, "UI:Shop"); }, R"(UI:Shop {"value":"7"})", R"(UI:Shop {"value":7.0})"},
        {[](Provider& all) { all.LogEvent("", {{"language", "de"}, {"device", {}}}); }, R"(unknown_event {"language":"de","device":"null"})", ""},
        {[](Provider& all) { all.LogEvent("shop_viewed", {{"page", 2}, {"scroll", true}}); }, R"(shop_viewed {"page":"2","scroll":"true"})", "shop_viewed:2:scrolled"},
        {[](Provider& all) { all.LogEvent("shop_viewed", {{"scroll", true}}); }, R"(shop_viewed {"scroll":"true"})", "shop_viewed"},
        {[](Provider& all) { all.LogEvent("work_order_completed", {}); }, "work_order_completed", "work_order_completed:COMPLETED"},
        {[](Provider& all) { all.LogEvent("cosmetic_equipped", {}); }, "cosmetic_equipped", "cosmetic_equipped:TYPE_NOT_AVAILABLE:RARITY_NOT_AVAILABLE:NAME_NOT_AVAILABLE"},
        {[](Provider& all) { all.LogEvent("cosmetic_equipped", {{"cosmetic_name", "Skins/Flames 2"}}); }, R"(cosmetic_equipped {"cosmetic_name":"Skins/Flames 2"})",
         "cosmetic_equipped:TYPE_NOT_AVAILABLE:RARITY_NOT_AVAILABLE:Flames 2"},
        {[](Provider& all) { all.SendAdImpression("MaxSDK", "unit", "REWARDED", 0.5, "USD", "REVIVE"); },
         R"(ad_impression {"ad_platform":"MaxSDK","ad_source":"MaxSDK","ad_unit_name":"unit","ad_format":"REWARDED","value":0.5,"currency":"USD","ad_zone":"REVIVE"})", nullptr},
        {[](Provider& all) { all.NewAdEvent(AnalyticsAdAction::Show, AnalyticsAdType::Banner, "MaxSDK", "BANNER"); },
         R"(ad_event {"ad_action":"Show","ad_type":"Banner","ad_sdk_name":"MaxSDK","ad_placement":"BANNER"})",
         R"(ad {"action":"Show","type":"Banner","sdk":"MaxSDK","placement":"BANNER"})"},
    };
    GoogleAnalyticsInfrastructure google(standard);
    GameAnalyticsInfrastructure game(design);
    google.NewDesignEvent("too:early");
    // No frame is run after this, so both have to be ready when Initialize returns.
    google.Initialize().Forget();
    game.Initialize().Forget();
    for (const auto& [report, inStandard, inDesign] : table) {
        standard->lines.clear();
        design->lines.clear();
        report(google);
        report(game);
        EXPECT_EQ(standard->lines, std::vector<std::string>{inStandard});
        EXPECT_EQ(design->lines, inDesign ? std::vector<std::string>{inDesign} : std::vector<std::string>());
    }
    // Called directly, the provider lets its exceptions through to the caller. Under Analytics an
    // exception from a provider ends as a warning.
    EXPECT_THROW(game.LogEvent("rewarded_ad_tapped", {}), std::invalid_argument);
    EXPECT_THROW(game.SetCustomDimensions3("anything"), std::invalid_argument);
}

TEST_F(AnalyticsTest, BreadcrumbsLieInTheLogAndAmongTheEvents) {
    FirebaseCrashlytics crashlytics(standard);
    crashlytics.LogScreenButton("Home", "Play");
    // From here on the collector throws. The breadcrumbs must still stand in the log, and the
    // error must not reach whoever reported them.
    standard->isBroken = true;
    crashlytics.LogAdvertisement(Core::AdsProviderType::MaxSDK, Core::AdsType::Rewarded, "REVIVE");
    loop.onFocusChanged.Raise(false);
    EXPECT_EQ(standard->lines.at(0), R"(screen_view {"screen_name":"Button/Screen.Home.Play","screen_class":"BrambleGamehostActivity"})");
    for (const char* breadcrumb : {"Button/Screen.Home.Play", "Advertise/MaxSDK.Rewarded.REVIVE", "ApplicationLostFocus"}) EXPECT_TRUE(log.Has(LogLevel::Information, breadcrumb));
}

TEST_F(AnalyticsTest, EarningsGoOnlyToAnAddressInTheSettings) {
    LocalServer server([](const std::string&) { return LocalServer::Answer("204 No Content"); });
    // The monitor is gone when this returns, before a frame has run, so a request under way must
    // not depend on it.
    const auto report = [&](const std::string& address, double revenue) {
        EcpmMonitorInfrastructure monitor({address, "0123abcd"});
        monitor.BindDependency(remoteConfig, {});
        monitor.Initialize().Forget();
        monitor.ReportAdInfo({.AdUnitIdentifier = "unit 1", .AdFormat = "INTER", .Revenue = revenue});
    };
    // Three reports that must send nothing and log nothing: the switch is still off, then the
    // address is empty, then the revenue is negative.
    report(server.Address("/api/ingest"), 0.0025);
    remoteConfig.data.ABTestRemoteConfig.SendAdInfoToServer = true;
    report("", 0.0025);
    report(server.Address("/api/ingest"), -1);
    EXPECT_TRUE(log.Lines().empty());
    report(server.Address("/api/ingest"), 0.0025);
    // A status of 204 is logged as an error, which gives the test something to wait for.
    EXPECT_TRUE(RunUntil(loop, [&] { return log.Has(LogLevel::Error, "status 204"); }));
    ASSERT_EQ(server.Asked().size(), 1u);
    // The eCPM is the revenue for a thousand impressions, 0.0025 * 1000 = 2.5. The blank in the
    // unit id has to be escaped.
    EXPECT_TRUE(server.Asked()[0].ends_with("&userCountryCode=Unknown&adUnitId=unit%201&adFormat=INTER&ecpm=2.5")) << server.Asked()[0];
    EXPECT_NE(server.LastRequest().find("\r\nAuthorization: TOKEN0123abcd\r\n"), std::string::npos);
    // The key travels in the header but must not show up in an error.
    EXPECT_FALSE(log.Has(LogLevel::Error, "0123abcd"));
}

}  // namespace
}  // namespace Larkspur::Presentation::Infrastructures
