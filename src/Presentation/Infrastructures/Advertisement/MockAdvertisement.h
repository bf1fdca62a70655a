/*
 * Answers ad requests without any network, with the status that a completed ad would give.
 * GrantingAds is a template over its base, so that the same answers serve both IAdvertisement and
 * IAdsProvider. MockAdvertisement reports itself ready on construction but creates its provider in
 * Initialize, so that call has to come before CurrentProvider is used.
 */
#pragma once
#include "Core/Infrastructures/Advertisement.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

/// Shows nothing, and grants every request one frame later.
template <class Base>
class GrantingAds : public Base {
public:
    // The result alone carries the reward; no onAdRewardReceived is raised here.
    Engine::Task<Core::RewardedAdsResult> ShowRewarded(Core::RewardedAdsRequest adsRequest) override {
        return Grant(adsRequest, Core::AdsStatus::RewardReceived);
    }
    Engine::Task<Core::InterstitialAdsResult> ShowInterstitial(Core::InterstitialAdsRequest adsRequest) override {
        return Grant(adsRequest, Core::AdsStatus::Closed);
    }
    Engine::Task<Core::AppOpenAdsResult> ShowOpenApp(Core::AppOpenAdsRequest adsRequest) override { return Grant(adsRequest, Core::AdsStatus::Closed); }
    Engine::Task<Core::BannerAdsResult> ShowBanner(Core::BannerAdsRequest adsRequest) override {
        return Grant(adsRequest, Core::AdsStatus::BannerDisplayed);
    }
    void HideBanner() override {}
    // Agrees with the show methods, which keep no state between request and answer.
    bool AnyOngoingAds() const override { return false; }
    void StartAdCaching() override {}

private:
    // One body for the different request types. Static and with its request by value, so that
    // after the frame it touches neither this object nor the caller's request.
    template <class TRequest>
    static Engine::Task<Core::AdsResult<TRequest>> Grant(TRequest adsRequest, Core::AdsStatus status) {
        co_await Engine::NextFrame();
        co_return Core::AdsResult<TRequest>{adsRequest, status};
    }
};

class MockAdvertisement : public GrantingAds<Core::IAdvertisement> {
public:
    MockAdvertisement() { FinishInitialization(true); }  // ready before it is asked
    void BindDependencies(Core::ILocalPrefsStorage&, Core::IInstallReference&, Core::IRemoteConfig&) override {}
    // Each call builds a new provider, so a pointer from CurrentProvider holds until the next
    // Initialize.
    Engine::Task<> Initialize() override {
        _mockProvider = std::make_unique<MockProvider>();
        co_await Engine::NextFrame();
    }
    // Null until Initialize has been called, although the constructor has already reported
    // readiness.
    Core::IAdsProvider* CurrentProvider() const override { return _mockProvider.get(); }
    void SetAppOpenAllowed(bool) override {}
    double GetFirstInterstitialEcpm() const override { return -1; }

private:
    class MockProvider : public GrantingAds<Core::IAdsProvider> {
    public:
        Core::AdsProviderType ProviderType() const override { return Core::AdsProviderType::NotSelected; }
        std::string NameInAnalytics() const override { return "MockAdsProvider"; }
        // True without Initialize, so that code asking the provider first is not held up.
        bool IsInitialized() const override { return true; }
        Engine::Task<> Initialize() override { co_await Engine::NextFrame(); }
        // A fixed size that leaves out the screen's scale; it equals the default of the MaxSDK
        // banner on a phone at scale 1.
        std::optional<Core::BannerSize> GetBannerPixelSize() const override { return Core::BannerSize{320, 50}; }
    };
    std::unique_ptr<MockProvider> _mockProvider;
};

}  // namespace Larkspur::Presentation::Infrastructures
