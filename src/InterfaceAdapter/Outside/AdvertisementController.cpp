/*
 * Passes the interface's requests for advertisements to AdvertisementService and picks the zone
 * for each interstitial. The one state kept here is whether the advertisement at the start has had
 * its turn. In the other direction, the service's request for a starter pack is raised again as
 * this controller's own event.
 */
#include "InterfaceAdapter/Outside/AdvertisementController.h"

#include "Application/Outside/AdvertisementService.h"

namespace Larkspur::InterfaceAdapter {

using Application::AdvertisementService;
using Core::AdvertiseZones;
using Engine::Task;

void AdvertisementController::Initialize() {
    // Listeners of onOfferModalRequested hear nothing from the service until this subscription is
    // made.
    Service<AdvertisementService>().onStarterPackModalRequested.Subscribe(*this, [this](Core::ShopItems item) { onOfferModalRequested.Raise(item); });
}

Task<Core::AdsStatus> AdvertisementController::TryShowRewardedAd() { return Service<AdvertisementService>().TryShowRewardedAd(); }
Task<bool> AdvertisementController::TryShowSlotMachineAds() { return Service<AdvertisementService>().TryShowSlotMachineAds(); }
Task<bool> AdvertisementController::TryShowReviveVehicleAd() { return Service<AdvertisementService>().TryShowReviveVehicleAd(); }

Task<> AdvertisementController::TryShowBanner(AdvertiseZones zone) { co_await Service<AdvertisementService>().TryShowBanner(zone); }
void AdvertisementController::HideBannerAds() { Service<AdvertisementService>().HideBannerAds(); }

Task<> AdvertisementController::TryShowBootAppOpenAds() {
    // The flag lives only in this object and is not saved, so a new start of the game begins with
    // false.
    if (_isAppOpenShown) co_return;
    co_await Service<AdvertisementService>().TryShowBootAppOpenAds();
    _isAppOpenShown = true;  // whatever came of it; only an error leaves another try
}

Task<> AdvertisementController::TryShowLevelUpInterstitialAds() {
    // Whether one was shown is dropped here; only the variant for a finished level hands that
    // answer on.
    co_await Service<AdvertisementService>().TryShowInterstitialAds(AdvertiseZones::LEVEL_UP);
}
Task<bool> AdvertisementController::TryShowFinishLevelInterstitialAds() {
    return Service<AdvertisementService>().TryShowInterstitialAds(AdvertiseZones::FINISH_LEVEL);
}
Task<> AdvertisementController::TryShowReviveCloseInterstitialAds() {
    co_await Service<AdvertisementService>().TryShowInterstitialAds(AdvertiseZones::GAMEOVER_RETRY);
}

}  // namespace Larkspur::InterfaceAdapter
