/*
 * Translates reports into events of a shared EventCollector, under fixed names such as "level_end"
 * and "ad_impression"; design events and free events bring their own names. Almost everything
 * passes through Send and SetProperty, which do nothing until Initialize has found the service
 * running. The segment group alone goes to the collector directly. What is held back at these two
 * gates is not kept for later.
 */
#pragma once
#include "Core/Infrastructures/RemoteConfig.h"
#include "Engine/Basics/Log.h"
#include "Engine/Data/DocumentFields.h"
#include "Presentation/Infrastructures/Analytics/AnalyticsProvider.h"
#include "Services/EventCollector.h"

namespace Larkspur::Presentation::Infrastructures {

/// Reports everything under the names that are usual for apps, and all values as texts.
class GoogleAnalyticsInfrastructure : public AnalyticsProvider {
    using Parameters = Engine::Value::Record;

public:
    explicit GoogleAnalyticsInfrastructure(std::shared_ptr<Services::EventCollector> events) : _events(std::move(events)) {}
    std::string Name() const override { return "GoogleAnalyticsInfrastructure"; }

    // Asks the service at every call and takes over its latest answer, so a later failure closes
    // the gates again.
    Engine::Task<bool> Initialize() override {
        _isInitialized = co_await _events->Start();
        if (!_isInitialized) Engine::LogError("[{0}] The service cannot be used", Name());
        Engine::LogInformation("[{0}] Initialized: {1}", Name(), _isInitialized);
        co_return _isInitialized;
    }

    /// The name says "spend", but it is for what the player earns, too.
    void NewResourceEvent(Core::AnalyticsResourceFlowType flowType, const std::string& currency, float amount, const std::string& itemType,
                          const std::string& itemId) override {
        // The flow type is the only thing that tells earning from spending here, so it must stay
        // among the parameters.
        Send("spend_virtual_currency", {{"flow_type", Engine::EnumName(flowType)}, {"currency", currency}, {"amount", Engine::Format("{0}", amount)},
                                        {"item_type", itemType}, {"item_id", itemId}});
    }
    void NewProgressionEvent(Core::AnalyticsProgressionStatus progressionStatus, Core::AnalyticsProgressionType progressionType,
                             const std::string& workOrderId) override {
        // Every status is sent as "level_end", not just the end of something; progression_status
        // tells them apart.
        Send("level_end", {{"progression_status", Engine::EnumName(progressionStatus)}, {"progression_type", Engine::EnumName(progressionType)},
                           {"work_order_id", workOrderId}});
    }
    void NewProgressionEventV2(Core::AnalyticsProgressionStatus progressionStatus, const std::string& progressType, const std::string& progressTitle,
                               std::optional<int> score) override {
        // The parameters are called progress_type and progress_title here, but progression_type
        // and work_order_id in the older form, so an evaluation has to look for both.
        Parameters parameters{{"progression_status", Engine::EnumName(progressionStatus)}, {"progress_type", progressType}, {"progress_title", progressTitle}};
        // Absent when there is no score, so that a score of 0 can be told from none.
        if (score) parameters.push_back({"score", std::to_string(*score)});
        Send("level_end", parameters);
    }
    // The joined path, colons included, is the name of the event.
    void NewDesignEvent(const std::string& hierarchy) override { Send(hierarchy, {}); }
    void NewDesignEvent(float value, const std::string& hierarchy) override { Send(hierarchy, {{"value", Engine::Format("{0}", value)}}); }
    void LogEvent(const std::string& eventName, const Parameters& parameters) override {
        // Each value is turned into a text under its old name, in the same order: a number 3
        // arrives as "3".
        Parameters texts;
        for (const auto& [name, value] : parameters) texts.push_back({name, Engine::TextOf(value)});
        // An event without a name is still reported, under a substitute.
        Send(eventName.empty() ? "unknown_event" : eventName, texts);
    }
    void SendAdImpression(const std::string& networkName, const std::string& adUnitIdentifier, const std::string& adFormat, double revenue,
                          const std::string& currency, const std::string& adZone) override {
        // The revenue stays a number here, unlike the amounts of the other events. The network
        // name fills both ad_platform and ad_source.
        Send("ad_impression", {{"ad_platform", networkName}, {"ad_source", networkName}, {"ad_unit_name", adUnitIdentifier}, {"ad_format", adFormat},
                               {"value", revenue}, {"currency", currency}, {"ad_zone", adZone}});
    }
    void NewAdEvent(Core::AnalyticsAdAction adAction, Core::AnalyticsAdType adType, const std::string& adSdkName, const std::string& adPlacement) override {
        Send("ad_event", {{"ad_action", Engine::EnumName(adAction)}, {"ad_type", Engine::EnumName(adType)}, {"ad_sdk_name", adSdkName}, {"ad_placement", adPlacement}});
    }

    // Takes any text for all three dimensions; there is no list of known values as in
    // GameAnalyticsInfrastructure.
    void SetCustomDimensions1(const std::string& dimName) override { SetProperty("dimension_01", dimName); }
    void SetCustomDimensions2(const std::string& dimName) override { SetProperty("dimension_02", dimName); }
    void SetCustomDimensions3(const std::string& dimName) override { SetProperty("dimension_03", dimName); }
    void TryAbTestMode() override {
        const auto& test = _remoteConfig->RemoteConfigData().ABTestRemoteConfig;
        // The group has a property of its own and leaves the first dimension free. Without a
        // running test an earlier group stays as it is.
        if (test.IsABTestRunning) SetProperty("ab_test_group", test.ABTestGroup);
    }
    /// Also before the service is there.
    void SetSegmentGroup(Core::SegmentGroup segmentGroup) override {
        // Not through the SetProperty below, which would drop the group as long as the service is
        // not running.
        _events->SetProperty("segment_group", Engine::EnumName(segmentGroup));
        Engine::LogInformation("[{0}] SetSegmentGroup: {1}", Name(), segmentGroup);
    }

private:
    // The gate for all events: before a successful start they are dropped without a word in the
    // log.
    void Send(const std::string& event, const Parameters& parameters) {
        if (_isInitialized) _events->Add(event, parameters);
    }
    void SetProperty(const std::string& name, const std::string& value) {
        if (_isInitialized) _events->SetProperty(name, value);
    }

    std::shared_ptr<Services::EventCollector> _events;
    // Follows the answer of the last start, and is what Send and SetProperty go by.
    bool _isInitialized = false;
};

}  // namespace Larkspur::Presentation::Infrastructures
