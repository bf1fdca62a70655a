#pragma once
// The formats. Advertisements at the opening of the game are never shown, so they have none.
#include "Presentation/Infrastructures/Advertisement/MaxSDK/MaxSdkSubsystem.h"

namespace Larkspur::Presentation::Infrastructures {

/// A strip at the lower edge, which stays until it is hidden.
class MaxSdkBannerSubsystem : public MaxSdkSubsystem {
public:
    MaxSdkBannerSubsystem(Services::AdNetwork& network, const MaxSdkConfig& config);
    Engine::Task<> TryLoadAds(bool isCaching) override;
    Engine::Task<Core::AdsStatus> TryShowAd(Core::AdsRequest request) override;
    void HideBanner();
    Core::BannerSize GetPixelSize() const;

protected:
    void OnLoadFailed(const std::string& error) override { OnAdFailedToShow(error); }
};

/// Between two screens. One that is not loaded yet is loaded for the next time.
class MaxSdkInterstitialSubsystem : public MaxSdkSubsystem {
public:
    MaxSdkInterstitialSubsystem(Services::AdNetwork& network, const MaxSdkConfig& config);
    Engine::Task<> TryLoadAds(bool isCaching) override;
    Engine::Task<Core::AdsStatus> TryShowAd(Core::AdsRequest request) override;

protected:
    void OnHidden() override { State = Core::AdState::Closed; }
};

/// For a reward. The player waits for it, and the reward may be told a moment after the end.
class MaxSdkRewardedSubsystem : public MaxSdkSubsystem {
public:
    MaxSdkRewardedSubsystem(Services::AdNetwork& network, const MaxSdkConfig& config);
    Engine::Task<> TryLoadAds(bool isCaching) override;
    Engine::Task<Core::AdsStatus> TryShowAd(Core::AdsRequest request) override;

protected:
    void OnRewardReceived() override;
    void OnHidden() override { _isAdDismissed = true; }

private:
    bool _isRewardEarned = false, _isAdDismissed = false;  // of the present show
};

}  // namespace Larkspur::Presentation::Infrastructures
