/*
 * Hands each report of the game to the back ends that have started. Initialize waits for the
 * remote values and the install reference, chooses the back ends and starts them one after
 * another; each joins _initializedProviders when its start is over. The reports go through Tell,
 * which walks that list, so one made before a back end has joined never reaches it. BindDependency
 * has to come before Initialize, which reads both pointers. Apart from this, the class measures
 * playtime between focus changes, progression events and the end of the game.
 */
#include "Presentation/Infrastructures/Analytics/Analytics.h"

#include "Core/Infrastructures/RemoteConfig.h"
#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Core;
using namespace Engine;

namespace {

// {"UI", "Shop", "Open"} becomes "UI:Shop:Open". The colon depends on whether the path is still
// empty, so an empty first name leaves no colon in front.
std::string Join(const std::vector<std::string>& hierarchy) {
    std::string path;
    for (const auto& name : hierarchy) path.append(path.empty() ? "" : ":").append(name);
    return path;
}

}  // namespace

Analytics::Analytics(AnalyticsProvidersConfigs config) : _config(std::move(config)) {
    // Raised for gaining and for losing the focus alike; either way the time since the last count
    // is booked.
    MainLoop::Current().onFocusChanged.Subscribe(*this, [this](bool) { CalculatePlaytime(); });
    MainLoop::Current().onQuitting.Subscribe(*this, &Analytics::CalculatePlaytime);
}

// Only the addresses are kept, so both objects must outlive this one.
void Analytics::BindDependency(IRemoteConfig& remoteConfigInstance, IInstallReference& installReferenceInstance) {
    _remoteConfig = &remoteConfigInstance;
    _installReference = &installReferenceInstance;
    // Values that arrive later may start a test or change its group, so every update is passed on
    // to the back ends.
    remoteConfigInstance.OnRemoteConfigUpdated.Subscribe(*this, [this] { SetABTestGroup(); });
}

// ---- the start

Task<> Analytics::Initialize() {
    // ChooseProviders reads the install reference, and the back ends read the remote values, so
    // neither may still be on its way.
    co_await WaitUntil([this] { return _remoteConfig->IsInitializeFinished() && _installReference->IsInitializeFinished(); });
    // In turn, not side by side: a slow back end delays those after it and the end of the
    // initialization.
    for (const auto& config : ChooseProviders()) co_await StartProvider(config);
    NewDesignEvent({"app_integrity", "null"});  // nobody has installed the game for the player
    // An update of the remote values that came before the back ends had joined found nobody to
    // tell, so the group is set once more here.
    SetABTestGroup();
    // Reported as a success even if no back end could start, for StartProvider keeps their
    // exceptions to itself.
    FinishInitialization(true);
}

// Keeps the order of the configuration, and takes an entry that is both default and chosen only
// once. With A and B as defaults and C chosen, the result is A, B and C. A chosen type that is not
// configured is logged, and the defaults start without it.
std::vector<AnalyticsProvidersConfigs::AnalyticsConfig> Analytics::ChooseProviders() const {
    const auto chosen = _installReference->GetConfig().AnalyticsProviderType;
    std::vector<AnalyticsProvidersConfigs::AnalyticsConfig> providers;
    for (const auto& config : _config.Providers) {
        if (config.IsDefault || config.ProviderType == chosen) providers.push_back(config);
    }
    if (chosen != AnalyticsProviderType::None && std::ranges::find(providers, chosen, &AnalyticsProvidersConfigs::AnalyticsConfig::ProviderType) == providers.end()) {
        LogError("AnalyticsProviderType could not be found in AnalyticsConfig List. RequestedType={0}", chosen);
    }
    return providers;
}

// The configuration is taken by value, since the task must still have it after the wait.
Task<> Analytics::StartProvider(AnalyticsProvidersConfigs::AnalyticsConfig config) {
    try {
        const auto provider = config.Make();
        provider->BindDependency(*_remoteConfig, [this] { return getUserStatistics(); });
        // The answer is not looked at: a back end that gives false joins the list as well, and
        // decides for itself what to do with reports. Only an exception keeps it out.
        co_await provider->Initialize();
        _initializedProviders.push_back(provider);
    } catch (const std::exception& error) {
        LogWarning("[Analytics] {0} could not start: {1}", config.ProviderType, error);
    }
}

// ---- reports

void Analytics::Tell(const std::function<void(AnalyticsProvider&)>& report) {
    for (const auto& provider : _initializedProviders) {
        // Inside the loop, so that an exception costs one back end this one report and the loop
        // goes on to the next.
        try {
            report(*provider);
        } catch (const std::exception& error) {
            LogWarning("[Analytics] {0} has lost a report: {1}", provider->Name(), error);
        }
    }
}

void Analytics::NewResourceEvent(AnalyticsResourceFlowType flowType, const std::string& currency, float amount, const std::string& itemType, const std::string& itemId) {
    Tell([&](auto& provider) { provider.NewResourceEvent(flowType, currency, amount, itemType, itemId); });
}

void Analytics::NewProgressionEvent(AnalyticsProgressionStatus progressionStatus, AnalyticsProgressionType type, const std::string& workOrderId) {
    // Nobody waits for the task. The playtime below is therefore counted now, not in the next
    // frame.
    SendProgressionEvent(progressionStatus, type, workOrderId).Forget();
    CalculatePlaytime();
}
// workOrderId is a copy, because the caller's text may be gone by the next frame.
Task<> Analytics::SendProgressionEvent(AnalyticsProgressionStatus progressionStatus, AnalyticsProgressionType type, std::string workOrderId) {
    co_await NextFrame();
    Tell([&](auto& provider) { provider.NewProgressionEvent(progressionStatus, type, workOrderId); });
}
void Analytics::NewProgressionEventV2(AnalyticsProgressionStatus progressionStatus, const std::string& progressType, const std::string& progressTitle,
                                      std::optional<int> score) {
    Tell([&](auto& provider) { provider.NewProgressionEventV2(progressionStatus, progressType, progressTitle, score); });
}

// An empty hierarchy is dropped, as it would give an event without a name. The path is joined once
// and shared by all back ends.
void Analytics::NewDesignEvent(const std::vector<std::string>& hierarchy) {
    if (!hierarchy.empty()) Tell([path = Join(hierarchy)](auto& provider) { provider.NewDesignEvent(path); });
}
void Analytics::NewDesignEvent(float value, const std::vector<std::string>& hierarchy) {
    if (!hierarchy.empty()) Tell([value, path = Join(hierarchy)](auto& provider) { provider.NewDesignEvent(value, path); });
}
void Analytics::LogEvent(const std::string& eventName, const Value::Record& parameters) {
    Tell([&](auto& provider) { provider.LogEvent(eventName, parameters); });
}

void Analytics::SendAdImpression(const std::string& networkName, const std::string& adUnitIdentifier, const std::string& adFormat, double revenue,
                                 const std::string& currency, const std::string& adZone) {
    Tell([&](auto& provider) { provider.SendAdImpression(networkName, adUnitIdentifier, adFormat, revenue, currency, adZone); });
}
void Analytics::NewAdEvent(AnalyticsAdAction adAction, AnalyticsAdType adType, const std::string& adSdkName, const std::string& adPlacement) {
    Tell([&](auto& provider) { provider.NewAdEvent(adAction, adType, adSdkName, adPlacement); });
}
void Analytics::ReportAdInfo(const BrambleAdInfo& brambleAdInfo) {
    Tell([&](auto& provider) { provider.ReportAdInfo(brambleAdInfo); });
}

// ---- what goes for all reports

void Analytics::SetCustomDimensions1(const std::string& dimName) { Tell([&](auto& provider) { provider.SetCustomDimensions1(dimName); }); }
void Analytics::SetCustomDimensions2(const std::string& dimName) { Tell([&](auto& provider) { provider.SetCustomDimensions2(dimName); }); }
void Analytics::SetCustomDimensions3(const std::string& dimName) { Tell([&](auto& provider) { provider.SetCustomDimensions3(dimName); }); }
void Analytics::SetSegmentGroup(SegmentGroup segmentGroup) { Tell([&](auto& provider) { provider.SetSegmentGroup(segmentGroup); }); }
// Carries no group itself: each back end looks it up in the remote values. It may be called any
// number of times.
void Analytics::SetABTestGroup() { Tell([](auto& provider) { provider.TryAbTestMode(); }); }

/// Time in which the game stands still does not count.
void Analytics::CalculatePlaytime() {
    // With the last count at 30 and the clock at 42.5, listeners get 12.5. The same reading
    // becomes the next starting point, so no time is lost or counted twice.
    const double now = Time().Scaled();
    onPlaytimeUpdated.Raise(static_cast<float>(now - _latestCalculatedPlaytime));
    _latestCalculatedPlaytime = now;
}

}  // namespace Larkspur::Presentation::Infrastructures
