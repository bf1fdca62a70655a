#pragma once
// Shows advertisements through the provider that the install reference chooses. Those that fill the screen come one at a time, with a short pause
// around each; every request ends with an answer, whatever the provider does.
#include <deque>

#include "Core/Infrastructures/Advertisement.h"

namespace Larkspur::Presentation::Infrastructures {

/// Who can make which provider.
struct AdsProvidersConfig {
    struct AdsProviderConfig {
        Core::AdsProviderType ProviderType;
        std::function<std::shared_ptr<Core::IAdsProvider>()> Make;
    };
    std::vector<AdsProviderConfig> Providers;

    /// Throws for one that nobody can make.
    std::shared_ptr<Core::IAdsProvider> Make(Core::AdsProviderType adsProviderType) const;
};

class Advertisement : public Core::IAdvertisement {
public:
    /// `isNetworkReachable`: what stands on this device needs none.
    Advertisement(AdsProvidersConfig adsProvidersConfig, std::function<bool()> isNetworkReachable);

    void BindDependencies(Core::ILocalPrefsStorage& localPrefsStorage, Core::IInstallReference& installReferenceInstance,
                          Core::IRemoteConfig& remoteConfigInstance) override;
    bool IsStartedOnDemand() const override { return true; }
    Engine::Task<> Initialize() override;

    Engine::Task<Core::RewardedAdsResult> ShowRewarded(Core::RewardedAdsRequest adsRequest) override;
    Engine::Task<Core::InterstitialAdsResult> ShowInterstitial(Core::InterstitialAdsRequest adsRequest) override;
    /// At the start every third time, on the return to the game only where it is allowed, and never twice within 30 s.
    Engine::Task<Core::AppOpenAdsResult> ShowOpenApp(Core::AppOpenAdsRequest adsRequest) override;
    Engine::Task<Core::BannerAdsResult> ShowBanner(Core::BannerAdsRequest adsRequest) override;
    void HideBanner() override;
    bool AnyOngoingAds() const override;

    Core::IAdsProvider* CurrentProvider() const override { return _currentProvider.get(); }
    void StartAdCaching() override;
    void SetAppOpenAllowed(bool isAllowed) override { _isAppOpenAllowed = isAllowed; }
    double GetFirstInterstitialEcpm() const override { return _firstInterstitialEcpm; }

private:
    using Show = std::function<Engine::Task<Core::AdsStatus>()>;
    struct AdQueueItem {
        Show show;
        Engine::Completion<Core::AdsStatus> result;
    };

    Engine::Task<bool> IsReady();
    Engine::Task<bool> AreDependenciesReady() const;
    bool CreateProvider();
    Engine::Task<Core::AdsStatus> Queue(Show show);
    Engine::Task<> StartAdQueue();
    static Engine::Task<Core::AdsStatus> TryShow(Show show);
    bool IsAppOpenDue(const Core::AppOpenAdsRequest& adsRequest);
    void OnFocusChanged(bool isFocused);

    AdsProvidersConfig _adsProvidersConfig;
    std::function<bool()> _isNetworkReachable;
    Core::ILocalPrefsStorage* _localPrefsStorage = nullptr;
    Core::IInstallReference* _installReference = nullptr;
    Core::IRemoteConfig* _remoteConfig = nullptr;
    std::shared_ptr<Core::IAdsProvider> _currentProvider;

    std::deque<AdQueueItem> _adRequestQueue;  // the first one is being shown
    bool _isCachingRequested = false;
    bool _isAppOpenAllowed = false;
    double _firstInterstitialEcpm = -1;  // none yet

    // Real seconds since the start
    std::optional<double> _lastFocusLossTime;  // while the player is away
    double _lastAppOpenDisplayTime = 0;
};

}  // namespace Larkspur::Presentation::Infrastructures
