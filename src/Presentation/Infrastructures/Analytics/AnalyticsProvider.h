#pragma once
#include "Core/Infrastructures/Analytics.h"

namespace Larkspur::Presentation::Infrastructures {

/// A back end of the analytics. It does with each report what its service has a use for; with the others, nothing.
class AnalyticsProvider {
public:
    using GetUserStatistics = std::function<Engine::Task<Core::UserStatistics>()>;

    virtual ~AnalyticsProvider() = default;
    virtual std::string Name() const = 0;

    /// Before Initialize, which finds the remote values ready.
    void BindDependency(Core::IRemoteConfig& remoteConfigInstance, GetUserStatistics getUserStatisticsFunc) {
        _remoteConfig = &remoteConfigInstance;
        _getUserStatistics = std::move(getUserStatisticsFunc);
    }
    /// Gives whether the service is there. Reports come all the same.
    virtual Engine::Task<bool> Initialize() = 0;

    virtual void NewResourceEvent(Core::AnalyticsResourceFlowType, const std::string& /*currency*/, float /*amount*/, const std::string& /*itemType*/,
                                  const std::string& /*itemId*/) {}
    virtual void NewProgressionEvent(Core::AnalyticsProgressionStatus, Core::AnalyticsProgressionType, const std::string& /*workOrderId*/) {}
    virtual void NewProgressionEventV2(Core::AnalyticsProgressionStatus, const std::string& /*progressType*/, const std::string& /*progressTitle*/,
                                       std::optional<int> /*score*/) {}
    virtual void NewDesignEvent(const std::string& /*hierarchy*/) {}
    virtual void NewDesignEvent(float /*value*/, const std::string& /*hierarchy*/) {}
    virtual void LogEvent(const std::string& /*eventName*/, const Engine::Value::Record& /*parameters*/) {}
    virtual void SendAdImpression(const std::string& /*networkName*/, const std::string& /*adUnitIdentifier*/, const std::string& /*adFormat*/,
                                  double /*revenue*/, const std::string& /*currency*/, const std::string& /*adZone*/) {}
    virtual void NewAdEvent(Core::AnalyticsAdAction, Core::AnalyticsAdType, const std::string& /*adSdkName*/, const std::string& /*adPlacement*/) {}
    virtual void ReportAdInfo(const Core::BrambleAdInfo&) {}

    virtual void SetCustomDimensions1(const std::string& /*dimName*/) {}
    virtual void SetCustomDimensions2(const std::string& /*dimName*/) {}
    virtual void SetCustomDimensions3(const std::string& /*dimName*/) {}
    virtual void SetSegmentGroup(Core::SegmentGroup) {}
    /// Takes the group of a running test over from the remote values.
    virtual void TryAbTestMode() {}

protected:
    Core::IRemoteConfig* _remoteConfig = nullptr;
    GetUserStatistics _getUserStatistics;
};

}  // namespace Larkspur::Presentation::Infrastructures
