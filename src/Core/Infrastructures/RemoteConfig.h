#pragma once
// What decides from outside how the game behaves: remote values, the store that the game came from, and the player's worth to advertisers.
#include "Core/Infrastructures/Advertisement.h"
#include "Core/Infrastructures/RemoteConfigData.h"

namespace Larkspur::Core {

class IAnalytics;
struct GameDesignConfig;

class IRemoteConfig : public IInfrastructure {
public:
    /// Remote values are also written into the design tables given here.
    virtual void BindDependency(const GameDesignConfig& gameDesignConfig) = 0;
    virtual const Core::RemoteConfigData& RemoteConfigData() const = 0;

    Engine::Event<> OnRemoteConfigUpdated;
};

DEFINE_ENUM(InstallReferenceType, Default = 0, Admob = 1, MaxSDK = 2, Yandex = 3, Quillfeather = 4, CasAI = 5, Brindlecone = 6)

DEFINE_ENUM(AnalyticsProviderType, None = 0, GameAnalytics = 1, Quillfeather = 2, Singular = 3, Brindlecone = 4, Google = 5, EcpmMonitor = 6)

/// The providers for players who came from one source.
struct InstallReferenceConfig {
    Core::InstallReferenceType InstallReferenceType = Core::InstallReferenceType::Default;
    Core::AdsProviderType AdsProviderType = Core::AdsProviderType::NotSelected;
    Core::AnalyticsProviderType AnalyticsProviderType = Core::AnalyticsProviderType::None;
    DESCRIBE(InstallReferenceConfig, InstallReferenceType, AdsProviderType, AnalyticsProviderType)
};

class IInstallReference : public IInfrastructure {
public:
    virtual void BindDependency(IRemoteConfig& remoteConfig) = 0;
    /// Decided once the port has finished starting.
    virtual InstallReferenceConfig GetConfig() const = 0;
};

/// Finds the player's segment by itself and tells analytics.
class ISegmentation : public IInfrastructure {
public:
    virtual void BindDependencies(IRemoteConfig& remoteConfig, IAdvertisement& advertisement, IAnalytics& analytics,
                                  ILocalPrefsStorage& localPrefsStorage) = 0;
};

}  // namespace Larkspur::Core
