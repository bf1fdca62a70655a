#pragma once
// Passes every report on to all back ends. Whatever goes wrong in one of them is that one's own trouble: the others hear the report all
// the same, and the game hears of nothing.
#include "Core/Infrastructures/RemoteConfig.h"
#include "Presentation/Infrastructures/Analytics/AnalyticsProvider.h"

namespace Larkspur::Presentation::Infrastructures {

/// Who can make which back end.
struct AnalyticsProvidersConfigs {
    struct AnalyticsConfig {
        Core::AnalyticsProviderType ProviderType;
        bool IsDefault;  // for every player; the install reference may choose one more
        std::function<std::shared_ptr<AnalyticsProvider>()> Make;
    };
    std::vector<AnalyticsConfig> Providers;
};

/// How partners would know the game. Nobody asks yet.
struct QuillfeatherAnalyticsConfig {
    std::string SingularKey, SingularSecret, BytebrewGameId, BytebrewSecret;
    DESCRIBE(QuillfeatherAnalyticsConfig, SingularKey, SingularSecret, BytebrewGameId, BytebrewSecret)
};

class Analytics : public Core::IAnalytics {
public:
    explicit Analytics(AnalyticsProvidersConfigs config);
    void BindDependency(Core::IRemoteConfig& remoteConfigInstance, Core::IInstallReference& installReferenceInstance) override;
    bool CanBlockStartup() const override { return true; }
    /// Reports reach each back end from the moment when that one is ready.
    Engine::Task<> Initialize() override;

    void NewResourceEvent(Core::AnalyticsResourceFlowType flowType, const std::string& currency, float amount, const std::string& itemType,
                          const std::string& itemId) override;
    /// Sent one frame later.
    void NewProgressionEvent(Core::AnalyticsProgressionStatus progressionStatus, Core::AnalyticsProgressionType type,
                             const std::string& workOrderId) override;
    void NewProgressionEventV2(Core::AnalyticsProgressionStatus progressionStatus, const std::string& progressType, const std::string& progressTitle,
                               std::optional<int> score) override;
    void NewDesignEvent(const std::vector<std::string>& hierarchy) override;
    void NewDesignEvent(float value, const std::vector<std::string>& hierarchy) override;
    void LogEvent(const std::string& eventName, const Engine::Value::Record& parameters) override;
    void SendAdImpression(const std::string& networkName, const std::string& adUnitIdentifier, const std::string& adFormat, double revenue,
                          const std::string& currency, const std::string& adZone) override;
    void NewAdEvent(Core::AnalyticsAdAction adAction, Core::AnalyticsAdType adType, const std::string& adSdkName, const std::string& adPlacement) override;
    void ReportAdInfo(const Core::BrambleAdInfo& brambleAdInfo) override;

    void SetCustomDimensions1(const std::string& dimName);
    void SetCustomDimensions2(const std::string& dimName);
    void SetCustomDimensions3(const std::string& dimName);
    void SetSegmentGroup(Core::SegmentGroup segmentGroup) override;

private:
    /// The default ones, and that of the install reference unless it is among them.
    std::vector<AnalyticsProvidersConfigs::AnalyticsConfig> ChooseProviders() const;
    Engine::Task<> StartProvider(AnalyticsProvidersConfigs::AnalyticsConfig config);
    Engine::Task<> SendProgressionEvent(Core::AnalyticsProgressionStatus progressionStatus, Core::AnalyticsProgressionType type, std::string workOrderId);
    void SetABTestGroup();
    void CalculatePlaytime();
    void Tell(const std::function<void(AnalyticsProvider&)>& report);

    AnalyticsProvidersConfigs _config;
    Core::IRemoteConfig* _remoteConfig = nullptr;
    Core::IInstallReference* _installReference = nullptr;
    std::vector<std::shared_ptr<AnalyticsProvider>> _initializedProviders;
    double _latestCalculatedPlaytime = 0;  // on the scaled clock
};

}  // namespace Larkspur::Presentation::Infrastructures
