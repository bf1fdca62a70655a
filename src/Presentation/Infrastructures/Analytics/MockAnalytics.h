/*
 * Formats the arguments of each report into text within the call itself and holds no state of its
 * own. No report checks that Initialize has run, so the methods need no order among themselves.
 * Each line starts with a tag of class and method, by which the log can be filtered, and lists
 * pass through Join to fit on that one line.
 */
#pragma once
#include "Core/Infrastructures/Analytics.h"
#include "Engine/Basics/Log.h"
#include "Engine/Data/DocumentFields.h"

namespace Larkspur::Presentation::Infrastructures {

/// Reports go to the log, one line each, and nowhere else.
class MockAnalytics : public Core::IAnalytics {
    using Texts = std::vector<std::string>;

public:
    // Neither reference is kept, so this class sets no demand on how long the two live.
    void BindDependency(Core::IRemoteConfig&, Core::IInstallReference&) override {}
    Engine::Task<> Initialize() override {
        // The base part is awaited first: the log line below appears only once it has ended
        // without an error.
        co_await Core::IAnalytics::Initialize();
        Engine::LogInformation("[MockAnalytics][Initialize]");
    }

    void NewResourceEvent(Core::AnalyticsResourceFlowType flowType, const std::string& currency, float amount, const std::string& itemType,
                          const std::string& itemId) override {
        Engine::LogInformation("[MockAnalytics][NewResourceEvent] flowType: {0}, currency: {1}, amount: {2}, itemType: {3}, itemId: {4}", flowType, currency, amount,
                               itemType, itemId);
    }
    void NewProgressionEvent(Core::AnalyticsProgressionStatus progressionStatus, Core::AnalyticsProgressionType type, const std::string& workOrderId) override {
        Engine::LogInformation("[MockAnalytics][NewProgressionEvent] progressionStatus: {0}, type: {1}, workOrderId: {2}", progressionStatus, type, workOrderId);
    }
    void NewProgressionEventV2(Core::AnalyticsProgressionStatus progressionStatus, const std::string& progressType, const std::string& progressTitle,
                               std::optional<int> score) override {
        // A missing score is written as empty text to tell it from a real zero: no value ends the
        // line with "score: ", a score of 0 with "score: 0".
        Engine::LogInformation("[MockAnalytics][NewProgressionEventV2] progressionStatus: {0}, progressType: {1}, progressTitle: {2}, score: {3}", progressionStatus,
                               progressType, progressTitle, score ? std::to_string(*score) : "");
    }
    void NewDesignEvent(const Texts& hierarchy) override { Engine::LogInformation("[MockAnalytics][NewDesignEvent] hierarchy: [{0}]", Join(hierarchy)); }
    void NewDesignEvent(float value, const Texts& hierarchy) override {
        Engine::LogInformation("[MockAnalytics][NewDesignEvent] hierarchy: [{0}] Value: {1}", Join(hierarchy), value);
    }
    void LogEvent(const std::string& eventName, const Engine::Value::Record& parameters) override {
        // Each parameter becomes "[name, value]" before the pairs are joined. A record without
        // entries is logged as "null", so the line still shows that nothing was passed.
        Texts pairs;
        for (const auto& [name, value] : parameters) pairs.push_back(Engine::Format("[{0}, {1}]", name, Engine::TextOf(value)));
        Engine::LogInformation("[MockAnalytics][LogEvent] eventName: {0}, parameters: {1}", eventName, pairs.empty() ? "null" : Join(pairs));
    }
    // The unnamed string before `adZone` is not logged.
    void SendAdImpression(const std::string& networkName, const std::string& adUnitIdentifier, const std::string& adFormat, double revenue, const std::string&,
                          const std::string& adZone) override {
        Engine::LogInformation("[MockAnalytics][SendAdImpression] networkName: {0}, adUnitIdentifier: {1}, adFormat: {2}, revenue: {3}, adZone: {4}", networkName,
                               adUnitIdentifier, adFormat, revenue, adZone);
    }
    void NewAdEvent(Core::AnalyticsAdAction adAction, Core::AnalyticsAdType adType, const std::string& adSdkName, const std::string& adPlacement) override {
        Engine::LogInformation("[MockAnalytics][NewAdEvent] adAction: {0}, adType: {1}, adSdkName: {2}, adPlacement: {3}", adAction, adType, adSdkName, adPlacement);
    }
    // Notes only that the call was made; the contents of the info do not reach the log.
    void ReportAdInfo(const Core::BrambleAdInfo&) override { Engine::LogInformation("[MockAnalytics][ReportAdInfo]"); }
    void SetSegmentGroup(Core::SegmentGroup) override { Engine::LogInformation("[MockAnalytics][SetSegmentGroup]"); }

private:
    // The separator goes in front of a text once something has been gathered, so none is left at
    // the end: "a", "b", "c" become "a, b, c". An empty list gives empty text.
    static std::string Join(const Texts& texts) {
        std::string all;
        for (const auto& text : texts) all.append(all.empty() ? "" : ", ").append(text);
        return all;
    }
};

}  // namespace Larkspur::Presentation::Infrastructures
