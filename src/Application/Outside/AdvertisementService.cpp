#include "Application/Outside/AdvertisementService.h"

#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Shared::NotYet;

void AdvertisementService::OnInitialize() { _advertisement = Infrastructures().Get<IAdvertisement>(); }

Task<bool> AdvertisementService::TryShowRewardedAd() { return EarnReward(AdvertiseZones::LuckyBramble); }
Task<bool> AdvertisementService::TryShowReviveVehicleAd() { return EarnReward(AdvertiseZones::REVIVE); }
Task<bool> AdvertisementService::TryShowSlotMachineAds() { return EarnReward(AdvertiseZones::RUN_REFRESH_REQUEST); }
Task<RewardedAdsResult> AdvertisementService::ShowRewarded(RewardedAdsRequest rewardedAdsRequest) {
    return _advertisement->ShowRewarded(rewardedAdsRequest);
}
Task<bool> AdvertisementService::EarnReward(AdvertiseZones zone) {
    co_return (co_await ShowRewarded(RewardedAdsRequest(zone))).Status == AdsStatus::RewardReceived;
}

Task<bool> AdvertisementService::TryShowBanner(AdvertiseZones) { return NotYet(); }
void AdvertisementService::HideBannerAds() { NotYet(); }
std::optional<BannerSize> AdvertisementService::GetBannerSizeInPixels() const {
    NotYet();
    return {};
}
Task<bool> AdvertisementService::TryShowBootAppOpenAds() { return NotYet(); }
Task<bool> AdvertisementService::TryShowInterstitialAds(AdvertiseZones) { return NotYet(); }
bool AdvertisementService::WasFullScreenAdShownRecently(float) const { return NotYet(); }
Task<> AdvertisementService::GiveNoAds() { return NotYet(); }
Task<> AdvertisementService::RefreshAdsState() { return NotYet(); }

}  // namespace Larkspur::Application
