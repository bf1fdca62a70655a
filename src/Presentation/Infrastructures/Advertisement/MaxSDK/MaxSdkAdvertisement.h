/*
 * Puts the start of the SDK, the caching and the showing behind IAdsProvider. Initialize has to
 * succeed before StartAdCaching does its work, while the show methods for banner, interstitial and
 * rewarded call it themselves. What is at hand is told by the State of each subsystem; the flags
 * here tell how far starting and caching have come.
 */
#pragma once
// Shows what an advertisement network lends. From StartAdCaching on it keeps one of each format loaded.
#include "Presentation/Infrastructures/Advertisement/MaxSDK/AdSubsystems.h"
#include "Presentation/Infrastructures/Advertisement/MaxSDK/MaxSdkInitializer.h"

namespace Larkspur::Presentation::Infrastructures {

class MaxSdkAdvertisement : public Core::IAdsProvider {
public:
    MaxSdkAdvertisement(std::shared_ptr<Services::AdNetwork> network, std::function<bool()> isNetworkReachable, const MaxSdkConfig& config = MaxSdkConfig::Get());

    Core::AdsProviderType ProviderType() const override { return Core::AdsProviderType::MaxSDK; }
    std::string NameInAnalytics() const override { return "MaxSDK"; }
    // The SDK may answer after an attempt was given up; this then stays false until the next
    // Initialize takes notice.
    bool IsInitialized() const override { return _isInitialized; }
    Engine::Task<> Initialize() override;
    void StartAdCaching() override;

    Engine::Task<Core::RewardedAdsResult> ShowRewarded(Core::RewardedAdsRequest adsRequest) override;
    Engine::Task<Core::InterstitialAdsResult> ShowInterstitial(Core::InterstitialAdsRequest adsRequest) override;
    Engine::Task<Core::AppOpenAdsResult> ShowOpenApp(Core::AppOpenAdsRequest adsRequest) override;
    Engine::Task<Core::BannerAdsResult> ShowBanner(Core::BannerAdsRequest adsRequest) override;
    void HideBanner() override;
    bool AnyOngoingAds() const override;
    // Holds a size even before a banner is loaded, since the subsystem falls back on a default
    // one.
    std::optional<Core::BannerSize> GetBannerPixelSize() const override;

    // ---- for developers
    bool IsBannerLoaded() const { return _banner.State == Core::AdState::Ready; }
    bool IsBannerShowing() const { return _banner.State == Core::AdState::Showing; }
    void ShowDebugger();

private:
    Engine::Task<bool> IsReady();
    Engine::Task<> InitialLoadAndCacheAds();
    Engine::Task<> StartPeriodicReloadLoop();
    static Engine::Task<> ReloadIfNeeded(MaxSdkSubsystem* subsystem);

    // Declared first, so that it is built before and released after the members below, which refer
    // to the network and unsubscribe from it in their destructors.
    std::shared_ptr<Services::AdNetwork> _network;
    MaxSdkInitializer _initializer;
    MaxSdkBannerSubsystem _banner;
    MaxSdkInterstitialSubsystem _interstitial;
    MaxSdkRewardedSubsystem _rewarded;
    // Each goes from false to true and is not reset. The last one is what the reload loop waits
    // for.
    bool _isInitialized = false, _isAdCachingStarted = false, _isInitialCacheDone = false;
};

}  // namespace Larkspur::Presentation::Infrastructures
