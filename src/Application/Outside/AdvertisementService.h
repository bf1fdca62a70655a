#pragma once
#include "Application/Abstraction/AppService.h"
#include "Core/Infrastructures/Analytics.h"
#include "Core/ValueObjects/ShopProduct.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Persistence/Repositories/UserStatisticsRepository.h"

namespace Larkspur::Application {

/// Decides when the player sees advertisements. Those that pay him a reward come whenever he asks for one.
class AdvertisementService : public AppService {
public:
    /// Without a size when none is known.
    Engine::Event<std::optional<Core::BannerSize>> onBannerShown;
    Engine::Event<Core::ShopItems> onStarterPackModalRequested;

    // For a reward: true when the player has earned it
    Engine::Task<Core::AdsStatus> TryShowRewardedAd();
    Engine::Task<bool> TryShowReviveVehicleAd();
    Engine::Task<bool> TryShowSlotMachineAds();
    Engine::Task<Core::RewardedAdsResult> ShowRewarded(Core::RewardedAdsRequest rewardedAdsRequest);

    // Unasked: true when it was shown
    Engine::Task<bool> TryShowBanner(Core::AdvertiseZones zone);
    void HideBannerAds();
    std::optional<Core::BannerSize> GetBannerSizeInPixels() const;
    /// True when it was asked for.
    Engine::Task<bool> TryShowBootAppOpenAds();
    Engine::Task<bool> TryShowInterstitialAds(Core::AdvertiseZones zone);
    /// Also true while one is on the screen.
    bool WasFullScreenAdShownRecently(float seconds) const;

    /// From now on only those that the player asks for.
    Engine::Task<> GiveNoAds();
    /// After the player's progress has changed.
    Engine::Task<> RefreshAdsState();

protected:
    void OnInitialize() override;

private:
    Engine::Task<bool> EarnReward(Core::AdvertiseZones zone);
    /// Whether the player is far enough for them and has not bought himself free.
    bool SeesAdvertisements(const Core::UserData& user) const;
    Engine::Task<bool> IsAllowedToShowInterstitial();
    /// The three starter packs are offered one after another, each once the purse holds its price, in place of or beside an interstitial
    /// after a delivery; never one whose van the player has. True when one is.
    Engine::Task<bool> TryRequestStarterPackModal(Core::AdvertiseZones zone);

    void OnAdDisplayed(const Core::AdsRequest& request);
    void OnAdRewardReceived(const Core::AdsRequest& request);
    Engine::Task<> OnAdRevenuePaid(Core::AdsRequest request, std::string unitId, double revenue, std::string revenueCurrency);
    void Report(Core::AnalyticsAdAction action, Core::AdsType adsType, const std::string& placement);
    Engine::Task<> ChangeStatistics(std::function<void(Core::UserStatistics&)> change);

    Core::IAdvertisement* _advertisement = nullptr;
    Core::IAnalytics* _analytics = nullptr;
    Core::ICrashlytics* _crashlytics = nullptr;
    Core::ILocalPrefsStorage* _localPrefs = nullptr;
    Persistence::UserRepository* _userRepository = nullptr;
    Persistence::UserStatisticsRepository* _userStatistics = nullptr;

    // Seconds since the start of the game; never at first
    static constexpr double never = -std::numeric_limits<double>::infinity();
    double _lastInterstitialShownTime = never;
    double _lastRewardedShownTime = never;
    double _lastFullScreenAdTime = never;
};

}  // namespace Larkspur::Application
