#pragma once
#include "Core/Infrastructures/Advertisement.h"
#include "Core/ValueObjects/ShopProduct.h"
#include "InterfaceAdapter/Abstraction/AppController.h"

namespace Larkspur::InterfaceAdapter {

/// The interface's one door to advertisements.
class AdvertisementController : public AppController {
public:
    /// This starter pack is to be offered.
    Engine::Event<Core::ShopItems> onOfferModalRequested;

    // For a reward: true when the player has earned it
    /// For the prize wheel, the ladder and free upgrades.
    Engine::Task<Core::AdsStatus> TryShowRewardedAd();
    Engine::Task<bool> TryShowSlotMachineAds();
    Engine::Task<bool> TryShowReviveVehicleAd();

    // Unasked
    Engine::Task<> TryShowBanner(Core::AdvertiseZones zone);
    void HideBannerAds();
    /// Once a start of the game.
    Engine::Task<> TryShowBootAppOpenAds();
    Engine::Task<> TryShowLevelUpInterstitialAds();
    /// True when one was shown.
    Engine::Task<bool> TryShowFinishLevelInterstitialAds();
    Engine::Task<> TryShowReviveCloseInterstitialAds();

protected:
    void Initialize() override;

private:
    bool _isAppOpenShown = false;
};

}  // namespace Larkspur::InterfaceAdapter
