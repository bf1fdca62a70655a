#pragma once
#include "Core/Infrastructures/Analytics.h"

namespace Larkspur::Presentation::Infrastructures {

/// Reports go to the log, one line each, and nowhere else.
class MockAnalytics : public Core::IAnalytics {
public:
    void BindDependency(Core::IRemoteConfig&, Core::IInstallReference&) override {}
    Engine::Task<> Initialize() override;

    void NewResourceEvent(Core::AnalyticsResourceFlowType flowType, const std::string& currency, float amount, const std::string& itemType,
                          const std::string& itemId) override;
    void NewProgressionEvent(Core::AnalyticsProgressionStatus progressionStatus, Core::AnalyticsProgressionType type,
                             const std::string& workOrderId) override;
    void NewProgressionEventV2(Core::AnalyticsProgressionStatus progressionStatus, const std::string& progressType, const std::string& progressTitle,
                               std::optional<int> score) override;
    void NewDesignEvent(const std::vector<std::string>& hierarchy) override;
    void NewDesignEvent(float value, const std::vector<std::string>& hierarchy) override;
    void LogEvent(const std::string& eventName, const Engine::Value::Record& parameters) override;
    void SendAdImpression(const std::string& networkName, const std::string& adUnitIdentifier, const std::string& adFormat, double revenue,
                          const std::string& currency, const std::string& adZone) override;
    void NewAdEvent(Core::AnalyticsAdAction adAction, Core::AnalyticsAdType adType, const std::string& adSdkName,
                    const std::string& adPlacement) override;
    void ReportAdInfo(const Core::BrambleAdInfo& brambleAdInfo) override;
    void SetSegmentGroup(Core::SegmentGroup segmentGroup) override;
};

}  // namespace Larkspur::Presentation::Infrastructures
