/*
 * Sends the earnings of each advertisement to a configured server as the query of an HTTP GET.
 * Initialize asks for the player's country without waiting for it; ReportAdInfo checks the remote
 * switch, builds the query and starts a request that nobody waits for. Its outcome only shows in
 * the log. BindDependency must have been called before the first report, because the switch is
 * read through _remoteConfig.
 */
#pragma once
#include "Common/GeoLocation/GeoLocation.h"
#include "Core/Infrastructures/RemoteConfig.h"
#include "Engine/Assets/Files.h"
#include "Engine/Basics/Log.h"
#include "Engine/Data/Reading.h"
#include "Engine/Math/Random.h"
#include "Engine/Network/Http.h"
#include "Engine/Storage/Preferences.h"
#include "Presentation/Infrastructures/Analytics/AnalyticsProvider.h"

namespace Larkspur::Presentation::Infrastructures {

/// assets/outside/ad-reports.json: the maker's own server, and the key that it asks for.
struct EcpmMonitorConfig {
    std::string ReportingAPIEndpoint, ReportingAPIKey;
    DESCRIBE(EcpmMonitorConfig, ReportingAPIEndpoint, ReportingAPIKey)

    static EcpmMonitorConfig Get() {
        constexpr auto file = "outside/ad-reports.json";
        return Engine::ReadAuthored<EcpmMonitorConfig>(Engine::ReadAuthoredFile(file), std::string("assets/") + file);
    }
};

/// Tells the maker's server what each advertisement earned, while the remote values want it. Without an address nobody hears anything.
class EcpmMonitorInfrastructure : public AnalyticsProvider {
public:
    // The file is read only if no configuration is passed in.
    explicit EcpmMonitorInfrastructure(EcpmMonitorConfig config = EcpmMonitorConfig::Get()) : _config(std::move(config)) {}
    std::string Name() const override { return "EcpmMonitorInfrastructure"; }

    Engine::Task<bool> Initialize() override {
        // Without an address nothing will be sent, so the country is not needed either.
        if (_config.ReportingAPIEndpoint.empty()) co_return true;
        // The callback shares the text instead of holding this object, so an answer may come even
        // after the object is gone. Reports sent before then say "Unknown".
        Common::GeoLocation::Instance().CheckGeoLocation([country = _country](const std::string&, const std::string& countryCode) { *country = countryCode; });
        co_return true;
    }

    void ReportAdInfo(const Core::BrambleAdInfo& brambleAdInfo) override {
        // Looked up for every report, so a changed remote value counts from the next one on.
        const bool isWanted = _remoteConfig->RemoteConfigData().ABTestRemoteConfig.SendAdInfoToServer && !_config.ReportingAPIEndpoint.empty();
        // Zero is still reported; a negative revenue is not.
        if (isWanted && brambleAdInfo.Revenue >= 0) SendAdInfoToServer(_config, GenerateURLParams(brambleAdInfo)).Forget();
    }

private:
    // Begins with "?", so the configured address must not have a query of its own. The values are
    // escaped, or an "&" in an ad unit would start a new parameter. The ecpm is the revenue of a
    // thousand impressions: 0.0025 for one gives 2.5.
    std::string GenerateURLParams(const Core::BrambleAdInfo& brambleAdInfo) const {
        using Engine::EscapeForAddress;
        return Engine::Format("?userDevice={0}&userCountryCode={1}&adUnitId={2}&adFormat={3}&ecpm={4}", EscapeForAddress(DeviceId()), EscapeForAddress(*_country),
                              EscapeForAddress(brambleAdInfo.AdUnitIdentifier), EscapeForAddress(brambleAdInfo.AdFormat),
                              EscapeForAddress(Engine::Format("{0}", brambleAdInfo.Revenue * 1000)));
    }

    /// Tells devices apart, and nothing else about them.
    static std::string DeviceId() {
        constexpr auto key = "DeviceId";
        auto& preferences = Engine::Preferences::Get();
        // Made at the first need and stored, so that later reports carry the same id.
        if (const auto known = preferences.GetString(key)) return *known;
        const auto id = Engine::NewGuid();
        preferences.Set(key, id);
        return id;
    }

    // Static and with its own copies, since the request may outlast both the caller and this
    // object.
    static Engine::Task<> SendAdInfoToServer(EcpmMonitorConfig config, std::string params) {
        Engine::LogInformation("[EcpmMonitorInfrastructure] SendAdInfoToServer(): Sending AdInfo... params={0}", params);
        std::string problem;
        try {
            const auto answer = co_await Engine::HttpGet({.address = config.ReportingAPIEndpoint + params, .headers = {"Authorization: TOKEN" + config.ReportingAPIKey}});
            // Any status but 200 counts as a failure. It is logged like a failed connection, and
            // the report is not sent again.
            if (answer.status != 200) problem = Engine::Format("status {0}", answer.status);
        } catch (const Engine::HttpError& error) {
            problem = error.what();
        }
        if (problem.empty()) Engine::LogInformation("[EcpmMonitorInfrastructure] SendAdInfoToServer(): Impression Sent! params={0}", params);
        else Engine::LogError("[EcpmMonitorInfrastructure] SendAdInfoToServer: Error={0} params={1}", problem, params);
    }

    EcpmMonitorConfig _config;
    std::shared_ptr<std::string> _country = std::make_shared<std::string>("Unknown");
};

}  // namespace Larkspur::Presentation::Infrastructures
