/*
 * Stands in for the analytics by writing reports to the log instead of sending them anywhere. It
 * has no back ends and keeps nothing between calls, so each method stands alone and, apart from
 * Initialize, works at once. The lines begin with the class and the method in brackets, which
 * makes them easy to filter.
 */
#include "Presentation/Infrastructures/Analytics/MockAnalytics.h"

#include "Engine/Basics/Log.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;

namespace {

// Joined with commas for reading, not with the colons of the real path: {"UI", "Shop"} gives "UI,
// Shop".
std::string JoinedPath(const std::vector<std::string>& hierarchy) {
    std::string path;
    for (const auto& name : hierarchy) path.append(path.empty() ? "" : ", ").append(name);
    return path;
}

}  // namespace

Task<> MockAnalytics::Initialize() {
    // The wait puts the end of the start into a later frame, so callers meet an asynchronous start
    // here too. Remote values and install reference are not waited for.
    co_await NextFrame();
    LogInformation("[MockAnalytics][Initialize]");
    FinishInitialization(true);
}

void MockAnalytics::NewResourceEvent(Core::AnalyticsResourceFlowType flowType, const std::string& currency, float amount, const std::string& itemType,
                                     const std::string& itemId) {
    LogInformation("[MockAnalytics][NewResourceEvent] flowType: {0}, currency: {1}, amount: {2}, itemType: {3}, itemId: {4}", flowType, currency, amount,
                   itemType, itemId);
}

void MockAnalytics::NewProgressionEvent(Core::AnalyticsProgressionStatus progressionStatus, Core::AnalyticsProgressionType type,
                                        const std::string& workOrderId) {
    // Written immediately, whereas Analytics sends this report one frame later.
    LogInformation("[MockAnalytics][NewProgressionEvent] progressionStatus: {0}, type: {1}, workOrderId: {2}", progressionStatus, type, workOrderId);
}

void MockAnalytics::NewProgressionEventV2(Core::AnalyticsProgressionStatus progressionStatus, const std::string& progressType,
                                          const std::string& progressTitle, std::optional<int> score) {
    // A missing score shows as nothing after "score:", while a score of 0 shows as "0".
    LogInformation("[MockAnalytics][NewProgressionEventV2] progressionStatus: {0}, progressType: {1}, progressTitle: {2}, score: {3}", progressionStatus,
                   progressType, progressTitle, score ? Format("{0}", *score) : "");
}

void MockAnalytics::NewDesignEvent(const std::vector<std::string>& hierarchy) {
    // An empty hierarchy is logged as "[]", although Analytics would drop such an event.
    LogInformation("[MockAnalytics][NewDesignEvent] hierarchy: [{0}]", JoinedPath(hierarchy));
}

void MockAnalytics::NewDesignEvent(float value, const std::vector<std::string>& hierarchy) {
    LogInformation("[MockAnalytics][NewDesignEvent] hierarchy: [{0}] Value: {1}", JoinedPath(hierarchy), value);
}

void MockAnalytics::LogEvent(const std::string& eventName, const Value::Record& parameters) {
    std::string pairs;
    for (const auto& [name, value] : parameters) {
        // Texts are written as they are, without the quotes that JSON would put around them; all
        // other kinds of value go through WriteJson.
        const auto* text = value.As<std::string>();
        // The separator comes first and is empty for the first pair: page "skins" and count 3 give
        // "[page, skins], [count, 3]".
        pairs += Format("{0}[{1}, {2}]", pairs.empty() ? "" : ", ", name, text ? *text : WriteJson(value, JsonLayout::Compact));
    }
    // "null" stands for an event without parameters.
    LogInformation("[MockAnalytics][LogEvent] eventName: {0}, parameters: {1}", eventName, pairs.empty() ? "null" : pairs);
}

// The currency has no name here because the line leaves it out; the revenue is shown as a bare
// number.
void MockAnalytics::SendAdImpression(const std::string& networkName, const std::string& adUnitIdentifier, const std::string& adFormat, double revenue,
                                     const std::string&, const std::string& adZone) {
    LogInformation("[MockAnalytics][SendAdImpression] networkName: {0}, adUnitIdentifier: {1}, adFormat: {2}, revenue: {3}, adZone: {4}", networkName,
                   adUnitIdentifier, adFormat, revenue, adZone);
}

void MockAnalytics::NewAdEvent(Core::AnalyticsAdAction adAction, Core::AnalyticsAdType adType, const std::string& adSdkName, const std::string& adPlacement) {
    LogInformation("[MockAnalytics][NewAdEvent] adAction: {0}, adType: {1}, adSdkName: {2}, adPlacement: {3}", adAction, adType, adSdkName, adPlacement);
}

// Shows only that the call came, not what was in it. The same goes for the segment group below.
void MockAnalytics::ReportAdInfo(const Core::BrambleAdInfo&) { LogInformation("[MockAnalytics][ReportAdInfo]"); }
void MockAnalytics::SetSegmentGroup(Core::SegmentGroup) { LogInformation("[MockAnalytics][SetSegmentGroup]"); }

}  // namespace Larkspur::Presentation::Infrastructures
