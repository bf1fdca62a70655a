/*
 * Checks that a failing analytics provider costs the caller no more than a warning in the log, and
 * that a hook is reported once per player. The second test reads both the events sent and the
 * player's SeenHooks, which has to remember the hook.
 */
#include "Application/Outside/AnalyticsService.h"

#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using namespace Core;
using namespace Engine;

TEST(AnalyticsService, FailsNobody) {
    GameServices game;
    game.Start();
    auto& analytics = game.Get<AnalyticsService>();
    // From here on sending fails. None of the calls below may throw, and each kind of event has to
    // leave its own warning.
    game.analytics.isBroken = true;
    analytics.NewDesignEvent({"UI", "Home"});
    analytics.NewDesignEvent(3, {"UI", "Home"});
    analytics.NewProgressionEvent(AnalyticsProgressionStatus::Start, AnalyticsProgressionType::Level, "WO_001");
    analytics.NewProgressionEventV2(AnalyticsProgressionStatus::Start, "Level_v2", "1");
    analytics.NewResourceEvent(AnalyticsResourceFlowType::Source, "coin", 3, "game", "level_end");
    for (const auto* kind : {"design", "progression", "progression v2", "resource"}) {
        EXPECT_TRUE(game.log.Has(LogLevel::Warning, Format("[AnalyticsService] Failed to send {0} event: nobody listens", kind))) << kind;
    }
}

TEST(AnalyticsService, ReportsADiscoveryOnceAPlayer) {
    GameServices game;
    game.Start();
    auto& analytics = game.Get<AnalyticsService>();
    // Both reports are started before either is awaited, so the second must not slip through while
    // the first is under way. The third comes after the hook has been stored.
    const auto first = analytics.ReportHookSeen("Upgrade_Hint"), second = analytics.ReportHookSeen("Upgrade_Hint");
    game.Await(first);
    game.Await(second);
    game.Await(analytics.ReportHookSeen("Upgrade_Hint"));
    EXPECT_EQ(game.analytics.events, std::vector<std::string>{"Hook_Seen/Upgrade_Hint"});
    EXPECT_EQ(game.User().Progress.SeenHooks, std::vector<std::string>{"Upgrade_Hint"});
}

}  // namespace
}  // namespace Larkspur::Application
