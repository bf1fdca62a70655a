#pragma once
#include "Application/Abstraction/AppService.h"
#include "Core/Infrastructures/Advertisement.h"
#include "Core/ValueObjects/ShopProduct.h"

namespace Larkspur::Application {

/// Decides when the player sees advertisements. Those that pay him a reward come whenever he asks for one.
class AdvertisementService : public AppService {
public:
    /// Without a size when none is known.
    Engine::Event<std::optional<Core::BannerSize>> onBannerShown;
    Engine::Event<Core::ShopItems> onStarterPackModalRequested;

    // For a reward: true when the player has earned it
    Engine::Task<bool> TryShowRewardedAd();
    Engine::Task<bool> TryShowReviveVehicleAd();
    Engine::Task<bool> TryShowSlotMachineAds();
    Engine::Task<Core::RewardedAdsResult> ShowRewarded(Core::RewardedAdsRequest rewardedAdsRequest);

    // Unasked: true when it was shown
    Engine::Task<bool> TryShowBanner(Core::AdvertiseZones zone);
    void HideBannerAds();
    std::optional<Core::BannerSize> GetBannerSizeInPixels() const;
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

    Core::IAdvertisement* _advertisement = nullptr;
};

}  // namespace Larkspur::Application
